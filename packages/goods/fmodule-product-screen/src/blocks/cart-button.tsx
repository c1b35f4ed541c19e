import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {useAccessibilityFocus, useInCartAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {isSecondPress, noteAdded} from '@lmco/smodule-product-card';
import {memo, useEffect, useRef} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

export type CartButtonProps = {
  readonly name: string;
  /** In the cart. */
  readonly packs: number;
  readonly quantityLabel: string;
  /** What all packs cost together. */
  readonly total: string;
  readonly isSoldOut?: boolean;
  /** Takes no press for the moment. */
  readonly isWaiting?: boolean;
  /** Something must be chosen first: a press says what. */
  readonly isPale?: boolean;
  /** Goes into an order that is placed, and isn't counted here. */
  readonly isForOrder?: boolean;
  readonly onAddPress: () => void;
  readonly onPlusPress: () => void;
  readonly onMinusPress: () => void;
  /** Opens the entry of an amount. */
  readonly onAmountPress?: (() => void) | undefined;
};

/** The one lime button of a product's page. Once pressed it counts, in the same place. */
export const CartButton = memo((props: CartButtonProps) => {
  const {name, packs, quantityLabel, total, isSoldOut = false, isWaiting = false, isPale = false} = props;
  const addText = props.isForOrder ? 'addToOrder' : 'addToCart';
  const {onAddPress, onPlusPress, onMinusPress, onAmountPress} = props;
  const {styles} = useStyles(stylesheet, {isGrey: isSoldOut || isPale, isWaiting});
  // Who has pressed the button goes on at the plus: keyboard and screen reader would else lose their place with it.
  const [plus, focusPlus] = useAccessibilityFocus();
  const wasAdded = useRef(false);
  const isInCart = packs > 0;
  const announced = useInCartAnnounce(isInCart, quantityLabel, total);
  useEffect(() => {
    if (isInCart && wasAdded.current) focusPlus();
    wasAdded.current = false;
  }, [isInCart, focusPlus]);
  if (!isInCart) {
    return isSoldOut ? (
      <View style={styles.button}>
        <Typography.BodyLBold style={styles.soldOut}>{t('labels.soldOut')}</Typography.BodyLBold>
      </View>
    ) : (
      <PressArea
        aria-label={t(`accessibility.${addText}`, {name})}
        testID="AddToCart"
        isDisabled={isWaiting}
        onPress={announced(() => {
          noteAdded();
          wasAdded.current = true;
          onAddPress();
        })}
        style={({pressed}) => [styles.button, pressed && styles.pressed]}
      >
        <Typography.BodyLBold style={isPale && styles.soldOut}>{t(`labels.${addText}`)}</Typography.BodyLBold>
      </PressArea>
    );
  }
  return (
    <View style={styles.button}>
      <PressArea
        aria-label={t('accessibility.removeOne', {name})}
        testID="RemoveOne"
        isDisabled={isWaiting}
        onPress={announced(onMinusPress)}
        style={styles.step}
      >
        <Icon name={IconNames.lineMinus24} />
      </PressArea>
      <PressArea
        aria-label={t('accessibility.changeAmount', {quantity: quantityLabel})}
        isDisabled={isWaiting || !onAmountPress}
        onPress={() => isSecondPress() || onAmountPress?.()}
        style={styles.amount}
      >
        <Typography.BodyLBold numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE}>
          {quantityLabel}
        </Typography.BodyLBold>
        <Typography.BodyXs numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE}>
          {total}
        </Typography.BodyXs>
      </PressArea>
      <PressArea
        ref={plus}
        aria-label={t('accessibility.addOne', {name})}
        testID="AddOne"
        isDisabled={isWaiting || isSoldOut}
        onPress={announced(onPlusPress)}
        style={[styles.step, isSoldOut && styles.pressed]}
      >
        <Icon name={IconNames.linePlus24} />
      </PressArea>
    </View>
  );
});

export const CART_BUTTON_HEIGHT = 56;
/** Between the steps there is no room for more. */
const MAX_SCALE = 1.1;
const STEP_WIDTH = 50;
/** Where there is room; it fills its box. */
export const CART_BUTTON_WIDTH = 184;

const stylesheet = createStyleSheet(({components, colors: {surface, text}}) => ({
  button: {
    ...components.rowAI,
    justifyContent: 'center',
    height: CART_BUTTON_HEIGHT,
    borderRadius: CART_BUTTON_HEIGHT / 2,
    backgroundColor: surface.surfaceAccent,
    variants: {
      isGrey: {true: {backgroundColor: surface.surfaceSolidSecondary}},
      isWaiting: {true: {opacity: 0.5}},
    },
  },
  pressed: {opacity: 0.7},
  soldOut: {color: text.textTertiary},
  step: {
    ...components.aic,
    justifyContent: 'center',
    width: STEP_WIDTH,
    height: CART_BUTTON_HEIGHT,
  },
  amount: {flex: 1, alignItems: 'center', justifyContent: 'center', height: CART_BUTTON_HEIGHT},
}));
