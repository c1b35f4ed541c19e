import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, GoodsPrice, OldPrice, Typography} from '@lmco/dsgn-sstm/views';
import {useFormatQuantityLabel} from '@lmco/smodule-products/views';
import {View} from 'react-native';
import {CART_BUTTON_WIDTH, CartButton} from '../blocks/cart-button';
import type {ProductViewMsg} from './messages';
import {makeAddToCart, minusOne, plusOne} from './messages';
import {type SplitPrice, useProductContext} from './product-context';
import {t} from './texts';

type Props = {readonly dispatch: (message: ProductViewMsg) => void};

/** Converts "1 189" and "90" to 1189.9. */
const toRoubles = ({roubles, pennies}: SplitPrice): number =>
  Number(`${roubles.replace(/\D/g, '') || 0}.${pennies.replace(/\D/g, '') || 0}`);

const write = ({roubles, pennies}: SplitPrice): string =>
  t('labels.price', {roubles, pennies: Number(pennies) > 0 ? `,${pennies}` : ''});

/** Adds the dish with its selected options to the cart, and then changes its quantity there. */
export const RTEProductControls = ({dispatch}: Props) => {
  const dish = useProductContext();
  const {product, name, packsInCart = 0, formattedPrice, notSelectedRequiredOptions} = dish;
  const {quantityLabel} = useFormatQuantityLabel(product, packsInCart);
  return (
    <CartButton
      name={name}
      packs={packsInCart}
      quantityLabel={quantityLabel}
      total={write(formattedPrice.totalPrice)}
      isSoldOut={!dish.isActive}
      isTemporarilyDisabled={dish.isShowLoader || dish.isOptionsLoading}
      isOptionMissing={notSelectedRequiredOptions.length > 0}
      onAddPress={() => dispatch(makeAddToCart)}
      onPlusPress={() => dispatch(plusOne)}
      onMinusPress={() => dispatch(minusOne)}
    />
  );
};

/** The price of the dish including the selected options, and the cart button. */
export const RTEProductFooter = ({dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {formattedPrice, weight, discountLabel} = useProductContext();
  const {hasDiscount, price, originalPrice} = formattedPrice;
  const note = discountLabel || weight;
  return (
    <BottomBar testID="RTEProductFooter">
      <View style={styles.prices}>
        <GoodsPrice value={toRoubles(price)} size="l" />
        {hasDiscount ? (
          <OldPrice value={toRoubles(originalPrice)} />
        ) : note ? (
          <Typography.BodyS style={styles.note}>{note}</Typography.BodyS>
        ) : null}
      </View>
      <View style={styles.button}>
        <RTEProductControls dispatch={dispatch} />
      </View>
    </BottomBar>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  prices: {flexGrow: 1},
  button: {flexShrink: 1, width: CART_BUTTON_WIDTH, minWidth: 152},
  note: {color: colors.text.textTertiary},
}));
