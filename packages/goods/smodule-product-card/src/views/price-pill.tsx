import {createStyleSheet, getFontScale, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {GoodsPrice, Icon, OldPrice, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {formatAccessibilityPrice} from '@lmco/fmodule-accessibility-utils';
import {useInCartAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {combineTestID} from '@lmco/utils-views';
import {memo, useContext} from 'react';
import {View} from 'react-native';
import {BUTTON_HEIGHT} from '../measures';
import type {PriceButtonData} from '../pill';
import {isSecondPress, rememberAdding} from '../second-press';
import {t} from '../texts';
import {PlacedOrderContext} from './plus-for-order';

export type PricePillProps = Pick<PriceButtonData, 'name' | 'price'> &
  Partial<PriceButtonData> & {
    /** "s" is for cards of which three fit in a row. They have no room for an old price. */
    readonly size?: 'm' | 's';
    /** The width of the card, if three are in a row. */
    readonly cardWidth?: number;
    readonly onPlusPress?: (() => void) | undefined;
    readonly onMinusPress?: (() => void) | undefined;
    /** Opens the bottom sheet to enter an amount. */
    readonly onAmountPress?: (() => void) | undefined;
    readonly testID?: string | undefined;
  };

const ICON_SIZE = 16;

/** The width of one of three cards, on a phone that is 390 points wide. */
const USUAL_CARD_WIDTH = 110;
/**
 * On a narrower card, a price with two digits and kopecks doesn't fit in the usual font, and plus and minus
 * need all the room.
 */
const NARROW_CARD_WIDTH = 100;

/**
 * In letters, for one of three cards in a row. A price longer than `SHORT_PRICE_LENGTH` grows with the system
 * font only until it fills `MAX_PRICE_LENGTH`.
 */
const SHORT_PRICE_LENGTH = 7;
const MAX_PRICE_LENGTH = 9.6;
/** The width that the edge of the card and the plus take from the price. */
const WIDTH_BESIDE_PRICE = 32;

/** How far a price can grow with the system font before its end is cut off. */
const getPriceScale = (letters: number, cardWidth: number): number | undefined => {
  if (cardWidth < NARROW_CARD_WIDTH) {
    const room =
      (MAX_PRICE_LENGTH * (cardWidth - WIDTH_BESIDE_PRICE)) / (USUAL_CARD_WIDTH - WIDTH_BESIDE_PRICE);
    return Math.max(room / letters, 1);
  }
  return letters > SHORT_PRICE_LENGTH ? MAX_PRICE_LENGTH / letters : undefined;
};

/**
 * Price and button in one. It adds the product, and then turns into a counter. The plus is the same view in
 * the same place, so the customer can continue to press it.
 */
export const PricePill = memo((props: PricePillProps) => {
  const {
    name,
    sizedName = name,
    price,
    isMinimumPrice,
    oldPrice,
    packs = 0,
    quantityLabel = '',
    total = price,
    isSoldOut = false,
  } = props;
  const {size = 'm', cardWidth = USUAL_CARD_WIDTH, onPlusPress, onMinusPress, onAmountPress, testID} = props;
  const isAdded = packs > 0;
  const addText = useContext(PlacedOrderContext) ? 'addToOrder' : 'addToCart';
  const hasKopecks = price % 1 !== 0;
  const letters = `${Math.trunc(price)}`.length + (hasKopecks ? 5 : 2) + (isMinimumPrice ? 3 : 0);
  const isLong =
    price >= 1000 ||
    isMinimumPrice ||
    getFontScale() > 1.1 ||
    (letters >= SHORT_PRICE_LENGTH && cardWidth < NARROW_CARD_WIDTH);
  const isNarrow = size === 's' && cardWidth < USUAL_CARD_WIDTH;
  const {styles} = useStyles(stylesheet, {size, isAdded, isNarrow, isLime: isAdded && !isSoldOut});
  const announced = useInCartAnnounce(isAdded, quantityLabel, total);
  const add = announced(() => {
    if (!isAdded) rememberAdding();
    onPlusPress?.();
  });
  const spoken = {name: sizedName, quantity: quantityLabel, sum: formatAccessibilityPrice(total)};
  const amount = isAdded ? (
    <View style={styles.numbers}>
      <Typography.BodySBold numberOfLines={1}>{quantityLabel}</Typography.BodySBold>
      <Typography.BodyXxs numberOfLines={1} style={styles.total}>
        {isSoldOut ? t('soldOut') : t('total', {total})}
      </Typography.BodyXxs>
    </View>
  ) : null;
  return (
    <View style={styles.pill} testID={testID}>
      {isAdded ? (
        <PressArea
          aria-label={t('accessibility.removeOne', spoken)}
          testID={combineTestID(testID, 'Minus')}
          onPress={announced(onMinusPress)}
          style={styles.minus}
        >
          <Icon name={IconNames.lineMinus16} size={ICON_SIZE} />
        </PressArea>
      ) : null}
      {isAdded ? (
        onAmountPress && !isSoldOut && cardWidth >= NARROW_CARD_WIDTH ? (
          <PressArea
            aria-label={t('accessibility.changeAmount', spoken)}
            onPress={() => isSecondPress() || onAmountPress()}
            style={styles.amount}
          >
            {amount}
          </PressArea>
        ) : (
          <View
            accessible
            role="img"
            aria-label={
              isSoldOut
                ? `${quantityLabel}, ${t('accessibility.soldOut')}`
                : t('accessibility.amount', spoken)
            }
            style={[styles.amount, styles.untouched]}
          >
            {amount}
          </View>
        )
      ) : isSoldOut ? (
        <Typography.BodyM numberOfLines={1} style={styles.soldOut}>
          {t('soldOut')}
        </Typography.BodyM>
      ) : (
        // Hidden from screen readers, because the card and the button already say the price.
        <View aria-hidden style={styles.prices}>
          <GoodsPrice
            value={price}
            isMinimumPrice={isMinimumPrice}
            size={size === 's' && isLong ? 's' : 'm'}
            maxFontSizeMultiplier={size === 's' ? getPriceScale(letters, cardWidth) : undefined}
          />
          {oldPrice && size === 'm' ? <OldPrice value={oldPrice} hidesKopecks /> : null}
        </View>
      )}
      {isSoldOut ? null : (
        <PressArea
          aria-label={t(`accessibility.${isAdded ? 'addOne' : addText}`, spoken)}
          testID={combineTestID(testID, 'Plus')}
          onPress={add}
          style={styles.plus}
        >
          <Icon name={IconNames.linePlus16} size={ICON_SIZE} />
        </PressArea>
      )}
    </View>
  );
});

const LINE_HEIGHT = 20;

const stylesheet = createStyleSheet(({components, paddings, colors: {surface, text}}) => ({
  pill: {
    ...components.rowAI,
    height: BUTTON_HEIGHT,
    borderRadius: BUTTON_HEIGHT / 2,
    backgroundColor: surface.surfaceSolidSecondary,
    variants: {isLime: {true: {backgroundColor: surface.surfaceAccent}}},
  },
  // If both prices don't fit, the old one wraps to a second line, which is hidden.
  prices: {
    ...components.hidden,
    flex: 1,
    flexDirection: 'row-reverse',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    alignItems: 'baseline',
    columnGap: paddings.x2,
    height: LINE_HEIGHT * getFontScale(),
    variants: {
      size: {
        m: {marginLeft: paddings.x6, marginRight: 32},
        s: {alignContent: 'center', marginLeft: paddings.x5, marginRight: 26},
      },
      isNarrow: {true: {marginLeft: paddings.x4, marginRight: 24}},
    },
  },
  soldOut: {flex: 1, textAlign: 'center', color: text.textTertiary},
  // The minus and the plus both reach to the middle, so that they are easy to hit.
  minus: {
    position: 'absolute',
    left: 0,
    justifyContent: 'center',
    width: '50%',
    height: '100%',
    variants: {size: {m: {paddingLeft: paddings.x6}, s: {paddingLeft: paddings.x4}}},
  },
  // The middle opens the bottom sheet to enter an amount. It is narrow, so that a customer who presses plus
  // quickly doesn't hit it.
  amount: {
    width: '36%',
    alignItems: 'center',
    justifyContent: 'center',
    height: '100%',
    marginHorizontal: 'auto',
    zIndex: 1,
  },
  untouched: {pointerEvents: 'none'},
  // The numbers may be wider than the area that can be pressed.
  numbers: {alignItems: 'center', width: '155%', pointerEvents: 'none'},
  total: {marginTop: -1},
  plus: {
    position: 'absolute',
    right: 0,
    alignItems: 'flex-end',
    justifyContent: 'center',
    height: '100%',
    variants: {
      size: {m: {paddingRight: paddings.x6}, s: {paddingRight: paddings.x4}},
      isAdded: {true: {width: '50%'}, false: {width: '100%'}},
    },
  },
}));
