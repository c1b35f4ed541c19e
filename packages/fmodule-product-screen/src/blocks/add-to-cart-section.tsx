/*
 * Draws the bottom bar of a product: the price on one side, and on the other a sold-out label, an
 * add button or a counter, depending on packs and on whether there is more to buy. Numbers and
 * labels come from getPillNumbers. The bar keeps no count of its own: a press only calls back, and
 * the counter moves when new packs come in.
 */
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, GoodsPrice, Icon, OldPrice, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {getPillNumbers} from '@lmco/smodule-product-card';
import {PhotoBadges} from '@lmco/smodule-product-card/views';
import type {ProductForRender} from '@lmco/smodule-products';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

export type AddToCartSectionProps = {
  readonly product: ProductForRender;
  /** In the cart. */
  readonly packs: number;
  /** Another variant was picked and hasn't come yet: this one mustn't be bought by mistake. */
  readonly isWaiting?: boolean;
  /**
   * Belongs to the button shown while packs is 0; from the first pack on, onPlusPress and
   * onMinusPress take over.
   */
  readonly onAddPress: () => void;
  readonly onPlusPress: () => void;
  /**
   * When this brings packs to 0, the counter gives way to the add button, or to the sold-out
   * label.
   */
  readonly onMinusPress: () => void;
  /** Opens the entry of an amount. */
  readonly onAmountPress?: (() => void) | undefined;
};

/** The price, and the one lime button that becomes the counter. */
export const AddToCartSection = memo((props: AddToCartSectionProps) => {
  // Without onAmountPress the middle of the counter is disabled, but still shows amount and total.
  const {product, packs, isWaiting = false, onAddPress, onPlusPress, onMinusPress, onAmountPress} = props;
  // One call gives the numbers for the price, the counter and the spoken labels, so they all
  // belong to the same product and packs.
  const {name, price, oldPrice, quantityLabel, total, isSoldOut} = getPillNumbers(product, packs);
  // Both flags change styles.button alone: isSoldOut swaps its background, isWaiting halves its
  // opacity. That is only the look, so the press areas need their isDisabled as well.
  const {styles} = useStyles(stylesheet, {isSoldOut, isWaiting});
  // Sold out leads to the label only together with 0 packs. With 2 packs in the cart the counter
  // stays: its plus is disabled, while its minus still works, so that the customer can take out
  // what can't be had.
  return (
    <BottomBar testID="AddToCartSection">
      <View style={styles.prices}>
        <GoodsPrice value={price} size="l" color={isSoldOut ? 'textTertiary' : 'textPrimary'} />
        {oldPrice ? (
          <View style={styles.before}>
            <OldPrice value={oldPrice} />
            <PhotoBadges discountPercent={product.discountPercent} />
          </View>
        ) : null}
      </View>
      {isSoldOut && packs === 0 ? (
        <View style={styles.button}>
          <Typography.BodyLBold style={styles.soldOut}>{t('labels.soldOut')}</Typography.BodyLBold>
        </View>
      ) : packs === 0 ? (
        <PressArea
          aria-label={t('accessibility.addToCart', {name})}
          testID="AddToCart"
          isDisabled={isWaiting}
          onPress={onAddPress}
          style={({pressed}) => [styles.button, pressed && styles.pressed]}
        >
          <Typography.BodyLBold>{t('labels.addToCart')}</Typography.BodyLBold>
        </PressArea>
      ) : (
        <View style={styles.button}>
          <PressArea
            aria-label={t('accessibility.removeOne', {name})}
            testID="RemoveOne"
            isDisabled={isWaiting}
            onPress={onMinusPress}
            style={styles.step}
          >
            <Icon name={IconNames.lineMinus24} />
          </PressArea>
          <PressArea
            aria-label={t('accessibility.changeAmount', {quantity: quantityLabel})}
            isDisabled={isWaiting || !onAmountPress}
            onPress={onAmountPress}
            style={styles.amount}
          >
            <Typography.BodyLBold numberOfLines={1} aria-live="polite">
              {quantityLabel}
            </Typography.BodyLBold>
            <Typography.BodyXs numberOfLines={1}>{t('labels.total', {total})}</Typography.BodyXs>
          </PressArea>
          <PressArea
            aria-label={t('accessibility.addOne', {name})}
            testID="AddOne"
            isDisabled={isWaiting || isSoldOut}
            onPress={onPlusPress}
            style={[styles.step, isSoldOut && styles.pressed]}
          >
            <Icon name={IconNames.linePlus24} />
          </PressArea>
        </View>
      )}
    </BottomBar>
  );
});

/**
 * Half of it, 28, is the radius that makes the ends of the button round. Each step is a square of
 * 56, so two of them take 112 of the button's 184 and leave 72 for the amount.
 */
const HEIGHT = 56;

/**
 * The style pressed serves twice: for the add button while it is held, and for the plus of a
 * sold-out product.
 */
const stylesheet = createStyleSheet(({components, paddings, colors: {surface, text}}) => ({
  prices: {flex: 1},
  before: {...components.rowAI, gap: paddings.x3},
  button: {
    ...components.rowAI,
    justifyContent: 'center',
    width: 184,
    height: HEIGHT,
    borderRadius: HEIGHT / 2,
    backgroundColor: surface.surfaceAccent,
    variants: {
      isSoldOut: {true: {backgroundColor: surface.surfaceSolidSecondary}},
      isWaiting: {true: {opacity: 0.5}},
    },
  },
  pressed: {opacity: 0.7},
  soldOut: {color: text.textTertiary},
  step: {...components.aic, justifyContent: 'center', width: HEIGHT, height: HEIGHT},
  amount: {flex: 1, alignItems: 'center', justifyContent: 'center', height: HEIGHT},
}));
