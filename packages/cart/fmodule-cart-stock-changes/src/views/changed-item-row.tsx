import {convertToCompatibleIProduct} from '@lmco/cart-service';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo, Typography} from '@lmco/dsgn-sstm/views';
import {getLineItemInfo} from '@lmco/smodule-products';
import {useShownPhoto} from '@lmco/smodule-products/views';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import type {ChangedItem} from '../items';
import {t} from '../texts';

const PHOTO_SIZE = 56;

/** Shows how many packs the customer wanted, how many they get, and the price of those. */
export const ChangedItemRow = memo(({cartItem, nextPacks}: ChangedItem) => {
  const {styles} = useStyles(stylesheet);
  const {name} = cartItem.product;
  const product = useMemo(() => convertToCompatibleIProduct(cartItem, cartItem.retailerId ?? 0), [cartItem]);
  const photo = useShownPhoto(product, PHOTO_SIZE);
  const before = getLineItemInfo({packs: cartItem.packs}, product).quantityLabel;
  const {quantityLabel: after, total} = getLineItemInfo({packs: nextPacks}, product);
  const price = t('price', {price: total});
  return (
    <View style={styles.row} accessible aria-label={t('accessibility.item', {name, before, after, price})}>
      <Photo source={photo} width={PHOTO_SIZE} />
      <View style={styles.texts}>
        <Typography.BodyM numberOfLines={2}>{name}</Typography.BodyM>
        <View style={styles.amounts}>
          <Typography.BodyM style={styles.before}>{before}</Typography.BodyM>
          <Typography.BodyMBold>{after}</Typography.BodyMBold>
        </View>
      </View>
      <Typography.BodyLBold>{price}</Typography.BodyLBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x6, paddingVertical: paddings.x6},
  texts: {...components.flex, gap: paddings.x2},
  amounts: {...components.row, gap: paddings.x4},
  before: {color: colors.text.textSecondary, textDecorationLine: 'line-through'},
}));
