import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, GoodsPrice, OldPrice} from '@lmco/dsgn-sstm/views';
import {getPillNumbers} from '@lmco/smodule-product-card';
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
  /** In the cart. */
  readonly packs: number;
  /** Another variant was picked and hasn't come yet: this one mustn't be bought by mistake. */
  readonly isWaiting?: boolean;
  /** Something must be chosen first: a press says what. */
  readonly isPale?: boolean;
  /** Goes into an order that is placed. */
  readonly isForOrder?: boolean;
  readonly onAddPress: () => void;
  readonly onPlusPress: () => void;
  readonly onMinusPress: () => void;
  /** Opens the entry of an amount. */
  readonly onAmountPress?: (() => void) | undefined;
};

type PricesProps = Pick<AddToCartSectionProps, 'product' | 'packs'>;

export const Prices = ({product, packs}: PricesProps) => {
  const {price, oldPrice, isSoldOut} = getPillNumbers(product, packs);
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

/** The price, and the one lime button that becomes the counter. */
export const AddToCartSection = memo((props: AddToCartSectionProps) => {
  const {
    product,
    packs,
    isWaiting = false,
    isPale = false,
    onAddPress,
    onPlusPress,
    onMinusPress,
    onAmountPress,
  } = props;
  const {name, quantityLabel, total, isSoldOut} = getPillNumbers(product, packs);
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
            isWaiting={isWaiting}
            isPale={isPale}
            isForOrder={props.isForOrder}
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
  // Where large letters leave no room beside the price, the button stands under it.
  row: {...components.rowAI, flex: 1, flexWrap: 'wrap', gap: paddings.x6},
  prices: {flexGrow: 1},
  // A long price takes from the button.
  button: {flexGrow: 100, flexBasis: 152, maxWidth: CART_BUTTON_WIDTH},
  before: {...components.rowAI, gap: paddings.x3},
}));
