/*
 * Draws a filled button: a press area with the icon and title inside and, while loading, a loader
 * laid over them. The content colour of the chosen style goes to the title and icon, and the other
 * colours go through `getBoxColors`, which picks the background and border for the current state.
 * Padding and font are looked up by joined keys such as `l-true` or `l-semibold`, so the tables
 * and the template strings that build the keys must change together. The content stays in the
 * layout while loading, only invisible, so the button keeps its size.
 */
import {createStyleSheet, DISABLED_OPACITY, EPaddings, useStyles} from '@lmco/core-theme';
import {combineTestID, testProps, useMemoizedProps} from '@lmco/utils-views';
import {memo, type Ref} from 'react';
import {View} from 'react-native';
import type {IconName} from '../icons/names';
import type {IconSizeClass} from '../icons/size';
import {Loader} from '../loading/loader';
import {PressArea} from '../pressing/press-area';
import {getReaderProps, type ReaderProps} from '../pressing/reader-props';
import {PlainText} from '../text/text-by-style';
import {ButtonIcon, type IconPosition} from './button-icon';
import {buttonColors, getBoxColors} from './colors';

/**
 * Minimum heights, because a long title may make the button taller. The same numbers go to the
 * press area as the drawn height.
 */
export const HEIGHT_BY_SIZE = {s: 32, m: 40, l: 48, xl: 56};

/** Horizontal padding by size and by whether there is a title. A button with only an icon is square. */
export const PADDING_BY_SIZE_AND_HASTEXT = {
  's-true': EPaddings.x4,
  's-false': EPaddings.x4,
  'm-true': EPaddings.x6,
  'm-false': EPaddings.x6,
  'l-true': EPaddings.x6,
  'l-false': EPaddings.x8,
  'xl-true': EPaddings.x8,
  'xl-false': EPaddings.x10,
};

export type ButtonSize = keyof typeof HEIGHT_BY_SIZE;
export type ButtonStyle = keyof typeof buttonColors;
export type ButtonTitle = string | {text: string; style?: 'regular' | 'semibold'};

export interface ButtonDefaultProps extends ReaderProps {
  title?: ButtonTitle;
  onPress?: () => void;
  onPressIn?: () => void;
  onPressOut?: () => void;
  size?: ButtonSize;
  buttonStyle?: ButtonStyle;
  icon?: {name: IconName; position?: IconPosition; size?: IconSizeClass};
  isDisabled?: boolean;
  isLoading?: boolean;
  /**
   * Hides only the change of background on a press. The handlers still run.
   */
  isTouchEffectHidden?: boolean;
  /** Uses slightly rounded corners instead of fully round ends. */
  borderRadius?: 'default';
  prefixTestID?: string;
  ref?: Ref<View>;
}

/** The filled button for a screen's main action. Smaller sizes are for the actions beside it. */
export const ButtonDefault = memo<ButtonDefaultProps>(
  ({
    title,
    onPress,
    onPressIn,
    onPressOut,
    size = 'l',
    buttonStyle = 'primary',
    icon,
    isDisabled = false,
    isLoading = false,
    isTouchEffectHidden = false,
    borderRadius,
    prefixTestID,
    ref,
    ...readerProps
  }) => {
    // A string and a missing title are both wrapped in an object, so the rest of the code handles
    // one form. The weight is then `semibold`; `{text: 'Buy', style: 'regular'}` at size `l` gives
    // the font key `l-regular`.
    const {text, style: weight = 'semibold'} = typeof title === 'object' ? title : {text: title};
    // An empty string counts as no title: no text is drawn, the icon gets no spacing, and the
    // padding key ends in `false`.
    const hasTitle = Boolean(text);
    // Loading is tested before disabled, so a button that is both hides its content under the
    // loader instead of showing it faded. This matches the order in `computeBackgroundColor`. In
    // the normal state `look` is undefined and selects no variant.
    const {styles} = useStyles(stylesheet, {
      size,
      padding: `${size}-${hasTitle}`,
      isSquare: borderRadius === 'default',
      look: isLoading ? 'loading' : isDisabled ? 'disabled' : undefined,
      font: `${size}-${weight}`,
    });
    const {content, ...colors} = buttonColors[buttonStyle];
    const position = icon?.position ?? 'left';
    // Built once and placed before or after the title below, depending on `position`.
    const iconView = icon ? (
      <ButtonIcon
        hasTitle={hasTitle}
        iconName={icon.name}
        iconColor={content}
        iconSize={icon.size}
        position={position}
      />
    ) : null;
    // `onPress` is wrapped so that the caller's handler gets no arguments. The pressed state comes
    // from the press area through the style function, so this component needs no state of its own.
    // The loader is white on the `black` and `negative` styles.
    return (
      <PressArea
        {...testProps(prefixTestID, 'button')}
        {...getReaderProps(readerProps)}
        ref={ref}
        onPress={() => onPress?.()}
        onPressIn={onPressIn}
        onPressOut={onPressOut}
        isDisabled={isDisabled}
        isLoading={isLoading}
        drawnHeight={HEIGHT_BY_SIZE[size]}
        style={({pressed}) => [
          styles.box,
          getBoxColors(colors, {isPressed: pressed && !isTouchEffectHidden, isDisabled, isLoading}),
        ]}
      >
        <View style={styles.content}>
          {position === 'left' && iconView}
          {hasTitle && (
            <PlainText
              style={[styles.title, {color: content}]}
              numberOfLines={3}
              testID={combineTestID(prefixTestID, 'button', 'title')}
            >
              {text}
            </PlainText>
          )}
          {position === 'right' && iconView}
        </View>
        {isLoading && (
          <View style={styles.loader} aria-hidden>
            <Loader
              size={size === 'l' || size === 'xl' ? 's' : 'xs'}
              loaderStyle={buttonStyle === 'black' || buttonStyle === 'negative' ? 'white' : 'primary'}
            />
          </View>
        )}
      </PressArea>
    );
  },
);

/** For button props that are created on each render. */
export const useMemoizedButtonDefaultProps = useMemoizedProps<ButtonDefaultProps>;

/**
 * Turns each padding into a style variant: `m-true` becomes `{paddingHorizontal: EPaddings.x6}`.
 * The cast restores the key names, which `Object.fromEntries` widens to `string`.
 */
const paddingStyles = Object.fromEntries(
  Object.entries(PADDING_BY_SIZE_AND_HASTEXT).map(([key, paddingHorizontal]) => [key, {paddingHorizontal}]),
) as Record<keyof typeof PADDING_BY_SIZE_AND_HASTEXT, {paddingHorizontal: number}>;

/**
 * Size `l` uses the same fonts as `m`; only `xl` moves up to BodyL. The loader is positioned
 * absolutely over the whole box, so showing it doesn't move or resize anything.
 */
const stylesheet = createStyleSheet(({components, typography, paddings, roundings}) => ({
  box: {
    ...components.rowAI,
    justifyContent: 'center',
    // Large sizes have space for a title of two lines. Small ones grow instead of cutting it off.
    paddingVertical: paddings.x2,
    borderRadius: roundings.Rounded,
    variants: {
      size: {
        s: {minHeight: HEIGHT_BY_SIZE.s},
        m: {minHeight: HEIGHT_BY_SIZE.m},
        l: {minHeight: HEIGHT_BY_SIZE.l},
        xl: {minHeight: HEIGHT_BY_SIZE.xl},
      },
      padding: paddingStyles,
      isSquare: {true: {borderRadius: roundings.x8}},
    },
  },
  content: {
    ...components.rowAI,
    flexShrink: 1,
    variants: {look: {loading: {opacity: 0}, disabled: {opacity: DISABLED_OPACITY}}},
  },
  title: {
    textAlign: 'center',
    flexShrink: 1,
    variants: {
      font: {
        's-regular': typography.BodyS,
        's-semibold': typography.BodySBold,
        'm-regular': typography.BodyM,
        'm-semibold': typography.BodyMBold,
        'l-regular': typography.BodyM,
        'l-semibold': typography.BodyMBold,
        'xl-regular': typography.BodyL,
        'xl-semibold': typography.BodyLBold,
      },
    },
  },
  loader: {...components.aic, position: 'absolute', inset: 0, justifyContent: 'center'},
}));
