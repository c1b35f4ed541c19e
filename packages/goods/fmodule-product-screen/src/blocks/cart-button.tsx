import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {useAccessibilityFocus, useInCartAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {isSecondPress, rememberAdding} from '@lmco/smodule-product-card';
import {memo, useEffect, useRef} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

export type CartButtonProps = {
  readonly name: string;
  /** Number of packs in the cart. */
  readonly packs: number;
  readonly quantityLabel: string;
  /** The price of all packs together. */
  readonly total: string;
  readonly isSoldOut?: boolean;
  readonly isTemporarilyDisabled?: boolean;
  /** A required option is missing. A press shows which one. */
  readonly isOptionMissing?: boolean;
  /** The product is added to an order that is already placed, and isn't counted here. */
  readonly isForPlacedOrder?: boolean;
  readonly onAddPress: () => void;
  readonly onPlusPress: () => void;
  readonly onMinusPress: () => void;
  /** Opens the bottom sheet to enter an amount. */
  readonly onAmountPress?: (() => void) | undefined;
};

/** The main button of the product screen. After the first press it turns into a counter in the same place. */
export const CartButton = memo((props: CartButtonProps) => {
  const {
    name,
    packs,
    quantityLabel,
    total,
    isSoldOut = false,
    isTemporarilyDisabled = false,
    isOptionMissing = false,
  } = props;
  const addText = props.isForPlacedOrder ? 'addToOrder' : 'addToCart';
  const {onAddPress, onPlusPress, onMinusPress, onAmountPress} = props;
  const {styles} = useStyles(stylesheet, {isGrey: isSoldOut || isOptionMissing, isTemporarilyDisabled});
  // After the first press, the focus moves to the plus. Otherwise keyboards and screen readers would lose it
  // together with the button.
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
        isDisabled={isTemporarilyDisabled}
        onPress={announced(() => {
          rememberAdding();
          wasAdded.current = true;
          onAddPress();
        })}
        style={({pressed}) => [styles.button, pressed && styles.pressed]}
      >
        <Typography.BodyLBold style={isOptionMissing && styles.soldOut}>
          {t(`labels.${addText}`)}
        </Typography.BodyLBold>
      </PressArea>
    );
  }
  return (
    <View style={styles.button}>
      <PressArea
        aria-label={t('accessibility.removeOne', {name})}
        testID="RemoveOne"
        isDisabled={isTemporarilyDisabled}
        onPress={announced(onMinusPress)}
        style={styles.step}
      >
        <Icon name={IconNames.lineMinus24} />
      </PressArea>
      <PressArea
        aria-label={t('accessibility.changeAmount', {quantity: quantityLabel})}
        isDisabled={isTemporarilyDisabled || !onAmountPress}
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
        isDisabled={isTemporarilyDisabled || isSoldOut}
        onPress={announced(onPlusPress)}
        style={[styles.step, isSoldOut && styles.pressed]}
      >
        <Icon name={IconNames.linePlus24} />
      </PressArea>
    </View>
  );
});

export const CART_BUTTON_HEIGHT = 56;
/** The largest font that fits between the minus and the plus. */
const MAX_SCALE = 1.1;
const COUNTER_BUTTON_WIDTH = 50;
/** The width if there is enough room. The button fills its container. */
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
      isTemporarilyDisabled: {true: {opacity: 0.5}},
    },
  },
  pressed: {opacity: 0.7},
  soldOut: {color: text.textTertiary},
  step: {
    ...components.aic,
    justifyContent: 'center',
    width: COUNTER_BUTTON_WIDTH,
    height: CART_BUTTON_HEIGHT,
  },
  amount: {flex: 1, alignItems: 'center', justifyContent: 'center', height: CART_BUTTON_HEIGHT},
}));
