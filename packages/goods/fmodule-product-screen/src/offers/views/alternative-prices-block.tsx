import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../../screen/messages';
import {msgs} from '../../screen/messages';
import {t} from '../../texts';
import {MAX_ALTERNATIVE_ITEMS_COUNT} from '../ids';
import type {Alternative} from '../server';
import {AlternativeItem} from './alternative-item';

type Props = {
  readonly alternatives: readonly Alternative[];
  readonly dispatch: (message: Msg) => void;
};

/** Other stores that sell the product. Renders nothing if there are none. */
export const AlternativePricesBlock = memo(({alternatives, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (alternatives.length === 0) return null;
  return (
    <PageBlock
      title={t('offers.title')}
      isShelf
      onMorePress={() => dispatch(msgs.openAlternativePricesPressed())}
      testID="AlternativePricesBlock"
    >
      <View style={styles.list}>
        {alternatives.slice(0, MAX_ALTERNATIVE_ITEMS_COUNT).map(alternative => (
          <AlternativeItem key={alternative.product.id} alternative={alternative} dispatch={dispatch} />
        ))}
      </View>
    </PageBlock>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({list: {gap: paddings.x10}}));
