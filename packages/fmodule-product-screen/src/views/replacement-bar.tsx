import {BottomBar, ButtonDefault} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../screen/messages';
import {msgs} from '../screen/messages';
import {t} from '../texts';

type Props = {
  readonly isChosen: boolean;
  /** It isn't known enough yet, or sold out. What is chosen can be taken back all the same. */
  readonly isDisabled: boolean;
  readonly dispatch: (message: Msg) => void;
};

/** In place of the cart's: the product comes only if the shop runs out of another one. */
export const ReplacementBar = memo(({isChosen, isDisabled, dispatch}: Props) => (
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
));
