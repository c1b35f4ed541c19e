/*
 * Draws a pill with a title and, optionally, a price beside it. The loading and disabled flags act
 * in three places: the press area, the background colour and the style variant of the content.
 * Title and price share one content view that can be dimmed or hidden as a whole, while the
 * progress line and the loader are its siblings and keep their own opacity. The price is formatted
 * by the same function that the Price component uses.
 */
import {createStyleSheet, DISABLED_OPACITY, setTransparency, useStyles} from '@lmco/core-theme';
import {combineTestID, testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {type DimensionValue, View} from 'react-native';
import {Loader} from '../loading/loader';
import {motion} from '../motion/motion';
import {PressArea} from '../pressing/press-area';
import {getReaderProps, type ReaderProps} from '../pressing/reader-props';
import {ProgressLine} from '../progress/progress-line';
import {Typography} from '../text/typography';
import {type ShadowPreset, useShadowStyle} from '../tokens/shadows';
import {HEIGHT_BY_SIZE} from './button-default';
import {buttonColors, computeBackgroundColor} from './colors';
import {formatRoubles} from './price';

/** Up to this font scale, the title and the price fit on one line. */
const MAX_SCALE = 1.2;

export interface PriceButtonProps extends ReaderProps {
  /**
   * Takes at most two lines, and fills the space that the price leaves free.
   */
  title: string;
  /** In roubles. */
  price?: number;
  /**
   * Called without arguments, unlike onPressIn and onPressOut, which are handed to the press area
   * as they are.
   */
  onPress?: () => void;
  onPressIn?: () => void;
  onPressOut?: () => void;
  /**
   * The title and price turn invisible but keep their space, so the button holds its size while
   * the loader is centred over it.
   */
  isLoading?: boolean;
  isDisabled?: boolean;
  /** Shows a skeleton while the price is being recalculated. */
  showShimmer?: boolean;
  /**
   * When false, the shimmer is hidden too and the title is centred. Pass false if there is no
   * price yet, because an omitted price counts as 0 and would be shown.
   */
  showPrice?: boolean;
  /**
   * When false, the price is rounded to whole roubles.
   */
  isPriceWithDecimal?: boolean;
  /** The share that is still missing, for example "25%". */
  remainingProgressWidth?: DimensionValue;
  shadow?: ShadowPreset;
  prefixTestID?: string;
}

/**
 * The two background colours that computeBackgroundColor chooses from. They are read once, when
 * the module loads.
 */
const {base, pressed: pressedColor} = buttonColors.primary;

/** A wide button that shows what the order will cost. */
export const PriceButton = memo<PriceButtonProps>(
  ({
    title,
    price = 0,
    onPress,
    onPressIn,
    onPressOut,
    isLoading = false,
    isDisabled = false,
    showShimmer = false,
    showPrice = true,
    isPriceWithDecimal = true,
    remainingProgressWidth,
    shadow,
    prefixTestID,
    ...readerProps
  }) => {
    // Loading takes precedence over disabled: with both set, the look is "loading" and the content
    // is hidden, not dimmed. With neither set, the look is undefined and no variant applies.
    const {styles} = useStyles(stylesheet, {
      showPrice,
      look: isLoading ? 'loading' : isDisabled ? 'disabled' : undefined,
    });
    // Hooks must run on each render, so this is called even without a shadow. The result comes
    // last in the style list and can override the box.
    const shadowStyle = useShadowStyle(shadow);
    return (
      <PressArea
        {...testProps(prefixTestID, 'priceButton')}
        {...getReaderProps(readerProps)}
        onPress={() => onPress?.()}
        onPressIn={onPressIn}
        onPressOut={onPressOut}
        isDisabled={isDisabled}
        isLoading={isLoading}
        style={({pressed}) => [
          styles.box,
          {backgroundColor: computeBackgroundColor(base, pressedColor, pressed, isDisabled, isLoading)},
          shadowStyle,
        ]}
      >
        {remainingProgressWidth !== undefined && (
          <ProgressLine remainingProgressWidth={remainingProgressWidth} />
        )}
        <View style={styles.content}>
          <Typography.BodyLBold maxFontSizeMultiplier={MAX_SCALE} style={styles.title} numberOfLines={2}>
            {title}
          </Typography.BodyLBold>
          {showPrice &&
            (showShimmer ? (
              <motion.PulsingView style={styles.shimmer} />
            ) : (
              <Typography.BodyLBold
                maxFontSizeMultiplier={MAX_SCALE}
                numberOfLines={1}
                testID={combineTestID(prefixTestID, 'price')}
              >
                {formatRoubles(price, isPriceWithDecimal)}
              </Typography.BodyLBold>
            ))}
        </View>
        {isLoading && (
          <View style={styles.loader} aria-hidden>
            <Loader size="s" />
          </View>
        )}
      </PressArea>
    );
  },
);

/**
 * The height is a minimum, which lets the button grow when the title takes two lines or the price
 * wraps. The shimmer has a fixed size of its own, so the title may get more or less room once the
 * real price replaces it.
 */
const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  box: {
    minHeight: HEIGHT_BY_SIZE.xl,
    justifyContent: 'center',
    paddingVertical: paddings.x2,
    paddingHorizontal: paddings.x10,
    borderRadius: roundings.Rounded,
  },
  content: {
    ...components.rowAI,
    // With a large system font, the price wraps below the title, so that neither is cut off.
    flexWrap: 'wrap',
    columnGap: paddings.x6,
    variants: {look: {loading: {opacity: 0}, disabled: {opacity: DISABLED_OPACITY}}},
  },
  title: {
    flex: 1,
    variants: {showPrice: {false: {textAlign: 'center'}}},
  },
  shimmer: {
    width: 72,
    height: 20,
    borderRadius: roundings.x4,
    backgroundColor: setTransparency(colors.text.textPrimary, 0.16),
  },
  loader: {...components.aic, position: 'absolute', inset: 0, justifyContent: 'center'},
}));
