/*
 * Draws one store tile of the promotion: emblem, name, delivery info and, where there is something
 * to say, an order row. `getOrderInfo` makes that row from the cart's item count, its total and
 * the store's `orderValue`. The same texts are joined into one accessibility label, so what is
 * read out has to change along with what is shown.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ChoiceTile, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import type {RetailerRow} from '@lmco/fmodule-store-filtered-screen';
import {memo} from 'react';
import {View} from 'react-native';
import type {StoreInCart} from '../cart-info';
import {getOrderInfo} from '../cart-info';
import {t} from '../texts';
import {DeliveryInfo} from './delivery-info';
import {CARD_HEIGHT} from './measures';

type Props = {
  readonly retailer: RetailerRow;
  readonly index: number;
  readonly isActive: boolean;
  readonly inCart: StoreInCart | undefined;
  /**
   * Gets the row and its index back, so that one function can serve the whole shelf.
   */
  readonly onPress: (retailer: RetailerRow, index: number) => void;
};

/**
 * The words follow the property order of `deliveryInfo.data`, so reordering those fields changes
 * what a screen reader says.
 */
const getDeliveryText = ({deliveryInfo}: RetailerRow): string =>
  deliveryInfo.type === 'Unavailable' ? t('deliveryUnavailable') : Object.values(deliveryInfo.data).join(' ');

/** A store of the promotion: its delivery time, and how much is missing to its minimum order. */
export const RetailerCard = memo(({retailer, index, isActive, inCart, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {retailerName, retailerImage, deliveryInfo, orderValue} = retailer;
  const {miniLogo, color} = retailerImage;
  // A store without a cart entry counts as 0 items with a total of 0. With an `orderValue` of 500
  // its order row still shows; with 0 the row stays away until something is in the cart.
  const {itemsInCart = 0, total = 0} = inCart ?? {};
  // A store that doesn't take orders now has no minimum order.
  const order = orderValue > 0 || itemsInCart > 0 ? getOrderInfo(itemsInCart, total, orderValue) : undefined;
  // Parts may be `undefined` here, for example `order` of a store without an order row.
  // `filter(Boolean)` below drops them, along with the `false` of an inactive tile, so that no
  // stray commas are left.
  const label = [retailerName, getDeliveryText(retailer), order && `${order.text} ${order.valueString}`];
  return (
    <ChoiceTile
      isChosen={isActive}
      onPress={() => onPress(retailer, index)}
      accessibilityLabel={[...label, isActive && t('accessibility.openRetailer')].filter(Boolean).join(', ')}
      style={styles.card}
      testID={`PromoRetailer.${retailer.id}`}
    >
      <View style={styles.shop}>
        <ShopEmblem uri={miniLogo} color={color} size={36} />
        <View style={styles.texts}>
          <Typography.BodySBold numberOfLines={1} maxFontSizeMultiplier={1.1}>
            {retailerName}
          </Typography.BodySBold>
          <DeliveryInfo deliveryInfo={deliveryInfo} />
        </View>
      </View>
      {order ? (
        <View style={styles.order}>
          <Typography.BodyXs numberOfLines={1} maxFontSizeMultiplier={1.1} style={styles.quiet}>
            {order.text}
          </Typography.BodyXs>
          <Typography.BodyXsBold maxFontSizeMultiplier={1.1}>{order.valueString}</Typography.BodyXsBold>
        </View>
      ) : null}
    </ChoiceTile>
  );
});

/**
 * The fixed height keeps tiles with and without an order row equal, and `space-between` pushes
 * that row to the bottom edge.
 */
const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  card: {justifyContent: 'space-between', width: 184, height: CARD_HEIGHT},
  shop: {...components.rowAI, gap: paddings.x4},
  texts: {flex: 1, gap: paddings.x1},
  order: {...components.rowAI, gap: paddings.x2},
  quiet: {flexShrink: 1, color: colors.text.textTertiary},
}));
