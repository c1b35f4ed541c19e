import type {ReadableSignal} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly isContinueButtonEnabled: ReadableSignal<boolean>;
  readonly onContinue: () => void;
  readonly testID?: string | undefined;
  /** The customer has nothing more to do than to be glad. */
  readonly isVarudTitle: boolean;
};

/** Comes with the first choice. */
export const PersonalizationActionBlock = memo((props: Props) => {
  const {isContinueButtonEnabled, onContinue, testID, isVarudTitle} = props;
  const {state: isEnabled} = useSignal(isContinueButtonEnabled);
  return (
    <View style={{width: '100%'}}>
      {isEnabled ? (
        <ButtonDefault
          size="xl"
          buttonStyle="primary"
          title={{text: t(isVarudTitle ? 'buttons.varud' : 'buttons.continue'), style: 'semibold'}}
          onPress={onContinue}
          prefixTestID={combineTestID(testID, 'ContinueButton')}
        />
      ) : null}
    </View>
  );
});
