import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Checkbox, Counter, GoodsPrice, Photo, Typography} from '@lmco/dsgn-sstm/views';
import {getLineItemInfo} from '@lmco/smodule-products';
import {useShownPhoto} from '@lmco/smodule-products/views';
import {Seen} from '@lmco/utils-views/views';
import {memo} from 'react';
import {View} from 'react-native';
import {PRODUCT_ICON_SIZE} from '../constants';
import type {ListItem} from '../items';
import type {Msg} from '../messages';
import {msgs} from '../messages';

type Props = {readonly item: ListItem; readonly dispatch: (message: Msg) => void};

export const ProductRow = memo(({item, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {name, selectedPacks} = item;
  const photo = useShownPhoto(item, PRODUCT_ICON_SIZE);
  const {quantityLabel, total} = getLineItemInfo({packs: Math.max(selectedPacks, 1)}, item);
  return (
    <Seen style={styles.row} onSeen={() => dispatch(msgs.trackProductRenderedEvent(item))}>
      <Checkbox
        isChecked={selectedPacks > 0}
        onValueChange={selected => dispatch(msgs.handleSelectOneChange({item, selected}))}
        accessibilityLabel={name}
      />
      <Photo source={photo} width={PRODUCT_ICON_SIZE} />
      <View style={styles.texts}>
        <Typography.BodyM numberOfLines={2}>{name}</Typography.BodyM>
        <View style={styles.sum}>
          <View style={styles.price}>
            <GoodsPrice value={total} />
          </View>
          <Counter
            name={name}
            quantityLabel={quantityLabel}
            isAtMinimum={selectedPacks === 0}
            onPlusPress={() => dispatch(msgs.handlePlusOnePress(item))}
            onMinusPress={() => dispatch(msgs.handleMinusOnePress(item))}
          />
        </View>
      </View>
    </Seen>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x6, paddingVertical: paddings.x4, paddingHorizontal: paddings.x8},
  texts: components.flex,
  // With a large font, the counter wraps below the price.
  sum: {...components.rowAISB, flexWrap: 'wrap', columnGap: paddings.x4},
  // The kit's counter has the same margin, so the price needs it too.
  price: {marginTop: paddings.x6},
}));
