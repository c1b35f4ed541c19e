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
  /** Whether the customer has finished, so that the button only confirms the thank-you text. */
  readonly isVarudTitle: boolean;
};

/** Appears when the first category is chosen. */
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
