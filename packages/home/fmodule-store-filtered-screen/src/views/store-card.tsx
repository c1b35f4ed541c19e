import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import {useInCart} from '@lmco/smodule-stores/views';
import {formatRoublesWithKopecks, getFormattedDistance} from '@lmco/utils-formatters';
import {memo} from 'react';
import {View} from 'react-native';
import type {PresentedStore} from '../presentation';
import {t} from '../texts';
import {getListPadding} from './measures';
import {StoreRating} from './store-rating';

type Props = {
  readonly store: PresentedStore;
  readonly rating?: number | null | undefined;
  readonly onPress: (store: PresentedStore) => void;
  readonly testID?: string;
};

const getPrice = (store: PresentedStore): string => {
  const {deliveryPriceText, deliveryInfo, deliveryConditions, nextDelivery} = store;
  if (deliveryInfo.type === 'PICKUP' || deliveryInfo.type === 'DELIVERY_NOT_AVAILABLE') return '';
  const price = deliveryConditions?.maxDeliveryPrice ?? nextDelivery?.price;
  if (price && deliveryPriceText)
    return t('deliveryPrice', {price: deliveryPriceText.replace('-', '–').replace(' ', '\u00a0')});
  if (typeof price !== 'number') return '';
  return price === 0 ? t('freeDelivery') : t('deliveryPrice', {price: formatRoublesWithKopecks(price)});
};

/** "30–45 мин · доставка 99 ₽". */
const getDeliveryText = (store: PresentedStore): string =>
  [store.deliveryInfo.text.replace('\n', ' '), getPrice(store), store.isSurge && t('highDemand')]
    .filter(Boolean)
    .join(' · ');

/** Shows the distance for pickup, and the minimum order for delivery. */
const getDetailsText = ({deliveryInfo, distance, chipText}: PresentedStore): string => {
  const distanceText = deliveryInfo.type === 'PICKUP' && getFormattedDistance(distance);
  if (distanceText) return t('distance', {distance: distanceText});
  return chipText && t('order', {amount: chipText});
};

/** A store in a list, with its delivery time and price. */
export const StoreCard = memo(({store, rating, onPress, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {name, appearance} = store.retailer;
  const details = getDetailsText(store);
  const inCart = useInCart(store, 'corner');
  return (
    <PressArea
      onPress={() => onPress(store)}
      style={({pressed}) => [styles.card, pressed && styles.pressed]}
      testID={testID}
    >
      <View>
        <ShopEmblem
          uri={appearance?.miniLogoImage}
          color={appearance?.backgroundColor}
          size={56}
          isFaded={store.deliveryInfo.type === 'DELIVERY_NOT_AVAILABLE'}
        />
        {inCart?.badge}
      </View>
      <View style={styles.words}>
        <View style={styles.line}>
          <Typography.BodyLBold numberOfLines={getFontScale() > 1 ? 2 : 1} style={styles.name}>
            {name}
          </Typography.BodyLBold>
          <StoreRating value={rating} />
        </View>
        <Typography.BodyM style={styles.quiet}>{getDeliveryText(store)}</Typography.BodyM>
        {details ? <Typography.BodyS style={styles.quietest}>{details}</Typography.BodyS> : null}
      </View>
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}, {screen}) => ({
  card: {
    ...components.rowAI,
    gap: paddings.x6,
    minHeight: 76,
    paddingVertical: paddings.x4,
    paddingHorizontal: getListPadding(screen.width),
  },
  pressed: {opacity: 0.6},
  words: {flex: 1, gap: paddings.x1},
  line: {...components.rowAI, gap: paddings.x4},
  name: {flex: 1},
  quiet: {color: colors.text.textSecondary},
  quietest: {color: colors.text.textTertiary},
}));
