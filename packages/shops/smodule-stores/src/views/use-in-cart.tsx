import {CartService} from '@lmco/cart-service';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {useShopInCart} from '@lmco/smodule-current-order/views';
import {displayCurrency} from '@lmco/utils-formatters';
import {View} from 'react-native';
import type {Store} from '../records';
import {t} from '../texts';

const formatValueByFlag = (value: number): string =>
  displayCurrency(String(CartService.isEnabled ? Math.floor(value) : Math.round(value)));

type Props = {readonly count: number; readonly label: string; readonly isInside: boolean};

const Badge = ({count, label, isInside}: Props) => {
  const {styles} = useStyles(stylesheet, {isInside});
  return (
    <View role="img" aria-label={label} style={styles.badge} testID="InCart">
      <Typography.BodySBold maxFontSizeMultiplier={1.1} style={styles.count}>
        {count}
      </Typography.BodySBold>
    </View>
  );
};

/**
 * Returns what the cart contains from a store: a badge for the corner of its picture, and the same as text
 * for the card's label. It subscribes to the cart itself, so that adding a product re-renders only the cards
 * of that store.
 */
export const useInCart = (
  {serverId, retailerId}: Pick<Store, 'serverId' | 'retailerId'>,
  place: 'inside' | 'corner' = 'inside',
) => {
  const inCart = useShopInCart(serverId, retailerId);
  if (!inCart) return undefined;
  const {countItemsInBasketValue: count, countInBasketValue: value} = inCart;
  const label = t('inCart', {count, sum: formatValueByFlag(value)});
  return {badge: <Badge count={count} label={label} isInside={place === 'inside'} />, label};
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  badge: {
    position: 'absolute',
    top: -paddings.x3,
    right: -paddings.x3,
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 20,
    height: 20,
    paddingHorizontal: paddings.x1,
    borderWidth: 2,
    borderRadius: roundings.Rounded,
    borderColor: colors.surface.surfacePrimary,
    backgroundColor: colors.surface.surfaceAccentBlack,
    variants: {isInside: {true: {top: paddings.x2, right: paddings.x2}}},
  },
  count: {lineHeight: 16, color: colors.text.onDarkTextPrimary},
}));
