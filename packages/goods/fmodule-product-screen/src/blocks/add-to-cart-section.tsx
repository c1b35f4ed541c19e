import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, GoodsPrice, OldPrice} from '@lmco/dsgn-sstm/views';
import {getPriceButtonData} from '@lmco/smodule-product-card';
import {PhotoBadges} from '@lmco/smodule-product-card/views';
import {EProductCustomInputTooltipPlace} from '@lmco/smodule-product-custom-input';
import {AmountHint} from '@lmco/smodule-product-custom-input/views';
import type {ProductForRender} from '@lmco/smodule-products';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {CART_BUTTON_HEIGHT, CART_BUTTON_WIDTH, CartButton} from './cart-button';

export type AddToCartSectionProps = {
  readonly product: ProductForRender;
  /** Number of packs in the cart. */
  readonly packs: number;
  /** Another variant was selected and is still loading, so the visible one must not be bought by mistake. */
  readonly isVariantLoading?: boolean;
  /** A required option is missing. A press shows which one. */
  readonly isOptionMissing?: boolean;
  /** The product is added to an order that is already placed. */
  readonly isForPlacedOrder?: boolean;
  readonly onAddPress: () => void;
  readonly onPlusPress: () => void;
  readonly onMinusPress: () => void;
  /** Opens the bottom sheet to enter an amount. */
  readonly onAmountPress?: (() => void) | undefined;
};

type PricesProps = Pick<AddToCartSectionProps, 'product' | 'packs'>;

export const Prices = ({product, packs}: PricesProps) => {
  const {price, oldPrice, isSoldOut} = getPriceButtonData(product, packs);
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.prices}>
      <GoodsPrice value={price} size="l" color={isSoldOut ? 'textTertiary' : 'textPrimary'} />
      {oldPrice ? (
        <View style={styles.before}>
          <OldPrice value={oldPrice} />
          <PhotoBadges discountPercent={product.discountPercent} />
        </View>
      ) : null}
    </View>
  );
};

/** The price and the main button, which turns into a counter after the first press. */
export const AddToCartSection = memo((props: AddToCartSectionProps) => {
  const {
    product,
    packs,
    isVariantLoading = false,
    isOptionMissing = false,
    onAddPress,
    onPlusPress,
    onMinusPress,
    onAmountPress,
  } = props;
  const {name, quantityLabel, total, isSoldOut} = getPriceButtonData(product, packs);
  const {styles} = useStyles(stylesheet);
  return (
    <BottomBar testID="AddToCartSection">
      <View style={styles.row}>
        <Prices product={product} packs={packs} />
        <View style={styles.button}>
          <CartButton
            name={name}
            packs={packs}
            quantityLabel={quantityLabel}
            total={t('labels.total', {total})}
            isSoldOut={isSoldOut}
            isTemporarilyDisabled={isVariantLoading}
            isOptionMissing={isOptionMissing}
            isForPlacedOrder={props.isForPlacedOrder}
            onAddPress={onAddPress}
            onPlusPress={onPlusPress}
            onMinusPress={onMinusPress}
            onAmountPress={onAmountPress}
          />
          {product.options.length === 0 ? (
            <AmountHint
              key={product.id}
              packs={packs}
              place={EProductCustomInputTooltipPlace.PRODUCT}
              height={CART_BUTTON_HEIGHT}
            />
          ) : null}
        </View>
      </View>
    </BottomBar>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  // With a large font, the button wraps below the price.
  row: {...components.rowAI, flex: 1, flexWrap: 'wrap', gap: paddings.x6},
  prices: {flexGrow: 1},
  // The button gets narrower if the price is long.
  button: {flexGrow: 100, flexBasis: 152, maxWidth: CART_BUTTON_WIDTH},
  before: {...components.rowAI, gap: paddings.x3},
}));
