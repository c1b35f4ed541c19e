/*
 * Draws a circle with an icon or, while loading, a loader in the icon's place, and prepares props
 * for common back and close buttons. Colours come from the same table and the same state rules as
 * the filled button's. The config hook merges a named preset with the caller's props, and its
 * result is meant to be passed to the round button.
 */
import {createStyleSheet, DISABLED_OPACITY, useStyles} from '@lmco/core-theme';
import {testProps, useMemoizedProps} from '@lmco/utils-views';
import {memo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {Icon} from '../icons/icon';
import {type IconName, IconNames} from '../icons/names';
import {getIconSize} from '../icons/size';
import {Loader} from '../loading/loader';
import {PressArea} from '../pressing/press-area';
import {getReaderProps, type ReaderProps} from '../pressing/reader-props';
import {type ComponentShadow, getComponentShadow} from '../tokens/shadows';
import {buttonColors, getBoxColors} from './colors';
import {getIconLabel} from './icon-labels';

/**
 * Each value is used as the width, the height and the drawn height of the press area, which keeps
 * the shape a circle.
 */
export const diameters = {xs: 24, s: 32, m: 40, l: 48};

export type ButtonRoundSize = keyof typeof diameters;

export interface ButtonRoundProps extends Pick<ReaderProps, 'accessible' | 'accessibilityLabel'> {
  /** The icon's size is part of its name. */
  icon: IconName;
  style?: 'white' | 'secondary' | 'primary';
  size?: ButtonRoundSize;
  onPress?: () => void;
  isDisabled?: boolean;
  /** Lets a disabled button handle presses, for example a plus button at the maximum quantity. */
  canTouchWithDisabled?: boolean;
  isLoading?: boolean;
  isTouchEffectHidden?: boolean;
  shadow?: ComponentShadow;
  prefixTestID?: string;
  /** For the button's position or size. */
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * Accepts any string, so it also handles `xl`, which isn't a size of this button. Of the sizes
 * here, only `l` gives `s`.
 */
export const computeLoaderSize = (size: string) => (size === 'xl' || size === 'l' ? 's' : 'xs');

/** A round button with one icon. */
export const ButtonRound = memo<ButtonRoundProps>(
  ({
    icon,
    style = 'white',
    size = 'm',
    onPress,
    isDisabled = false,
    canTouchWithDisabled = false,
    isLoading = false,
    isTouchEffectHidden = false,
    shadow,
    prefixTestID,
    containerStyle,
    ...readerProps
  }) => {
    const {styles} = useStyles(stylesheet, {size});
    const {content, ...colors} = buttonColors[style];
    // With `canTouchWithDisabled` the press area stays active, but `isDisabled` still fades the
    // box and the icon. The icon's own label comes before the caller's reader props, so a label
    // from the caller replaces it. `containerStyle` is last in the list and can therefore override
    // the diameter.
    return (
      <PressArea
        {...testProps(prefixTestID, 'buttonRound')}
        {...getReaderProps({accessibilityLabel: getIconLabel(icon), ...readerProps})}
        onPress={() => onPress?.()}
        isDisabled={isDisabled && !canTouchWithDisabled}
        isLoading={isLoading}
        drawnHeight={diameters[size]}
        style={({pressed}) => [
          styles.circle,
          getBoxColors(
            // The shadow already separates the button from its background.
            shadow ? {...colors, border: undefined} : colors,
            {isPressed: pressed && !isTouchEffectHidden, isDisabled, isLoading},
          ),
          shadow && getComponentShadow(shadow),
          containerStyle,
        ]}
      >
        {isLoading ? (
          <Loader size={computeLoaderSize(size)} />
        ) : (
          <Icon name={icon} size={getIconSize(icon)} color={content} style={isDisabled && styles.disabled} />
        )}
      </PressArea>
    );
  },
);

/** For button props that are created on each render. */
export const useMemoizedButtonRoundProps = useMemoizedProps<ButtonRoundProps>;

/**
 * Presets without a size use the component's default `m`, so `closeButton` is 40 wide and
 * `closeButtonSmall` is 32. `satisfies` checks the props but keeps the exact keys for `type`.
 */
const presets = {
  backButtonWithArrowSmall: {size: 'm', style: 'white', icon: IconNames.arrowsArrowLeft16},
  backButtonWithArrow: {size: 'm', style: 'white', icon: IconNames.arrowsArrowLeft24},
  backButtonWithChevronSmall: {style: 'white', icon: IconNames.chevronsChevronLeft16},
  backButtonWithChevron: {size: 'm', style: 'secondary', icon: IconNames.chevronsChevronLeft24},
  closeButtonSmall: {size: 's', style: 'secondary', icon: IconNames.lineCross24},
  closeButton: {style: 'secondary', icon: IconNames.lineCross24},
} satisfies Record<string, ButtonRoundProps>;

/**
 * Partial, because the preset already supplies the required `icon`.
 */
export interface ButtonRoundConfig extends Partial<ButtonRoundProps> {
  type: keyof typeof presets;
}

/** Returns the props of the usual back and close buttons. The caller's props override the preset. */
export const useButtonRoundConfig = ({type, ...props}: ButtonRoundConfig): ButtonRoundProps => {
  // Spreading an unknown preset would add nothing and give no error, which would leave the button
  // without an icon.
  if (!Object.hasOwn(presets, type)) throw new Error();
  // `closeButtonSmall` with `size: 'l'` gives a circle of 48 that keeps the preset's style and
  // icon. The merged object is new on each render, hence the memoizing hook.
  return useMemoizedButtonRoundProps({...presets[type], ...props});
};

/**
 * `flexShrink: 0` stops a crowded row from squeezing the circle into an oval. The icon has its own
 * disabled opacity because `getBoxColors` fades only the background and border.
 */
const stylesheet = createStyleSheet(({roundings}) => ({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    flexShrink: 0,
    borderRadius: roundings.Rounded,
    variants: {
      size: {
        xs: {width: diameters.xs, height: diameters.xs},
        s: {width: diameters.s, height: diameters.s},
        m: {width: diameters.m, height: diameters.m},
        l: {width: diameters.l, height: diameters.l},
      },
    },
  },
  disabled: {opacity: DISABLED_OPACITY},
}));
