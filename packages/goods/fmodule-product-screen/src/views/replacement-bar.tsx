import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {BottomBar, ButtonDefault} from '@lmco/dsgn-sstm/views';
import {getChosenPrereplacements, getPrereplacementsInfoFromEnv} from '@lmco/smodule-prereplacements';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../screen/messages';
import {msgs} from '../screen/messages';
import {t} from '../texts';

const chosen = createMemo(
  () =>
    new Set(
      getChosenPrereplacements(getPrereplacementsInfoFromEnv(stateProvider)).map(picked => picked.productId),
    ),
);

type Props = {
  /** The visible variant, not the one that the screen was opened for. */
  readonly productId: string;
  /** The product is still loading or sold out. A replacement that was already chosen can still be removed. */
  readonly isDisabled: boolean;
  readonly dispatch: (message: Msg) => void;
};

/** Shown instead of the cart button. The product is delivered only if the store runs out of another one. */
export const ReplacementBar = memo(({productId, isDisabled, dispatch}: Props) => {
  const isChosen = useSignal(chosen).state.has(productId);
  return (
    <BottomBar testID="ReplacementBar">
      <View style={{flex: 1}}>
        {isChosen ? (
          <ButtonDefault
            size="xl"
            buttonStyle="secondary"
            title={t('replacement.takeBack')}
            onPress={() => dispatch(msgs.resetPreReplacement())}
            prefixTestID="ReplacementTakeBack"
          />
        ) : (
          <ButtonDefault
            size="xl"
            title={t('replacement.choose')}
            isDisabled={isDisabled}
            onPress={() => dispatch(msgs.choosePreReplacement())}
            prefixTestID="ReplacementChoose"
          />
        )}
      </View>
    </BottomBar>
  );
});
