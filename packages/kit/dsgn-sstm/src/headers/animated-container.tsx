import {Animated, type SharedValue, useAnimatedStyle} from '@lmco/core-animation/views';
import {
  type BackgroundColorToken,
  type Colors,
  createStyleSheet,
  type SurfaceColorToken,
  useStyles,
} from '@lmco/core-theme';
import {type ComponentProps, useMemo} from 'react';

export type HeaderColor = SurfaceColorToken | BackgroundColorToken;

/**
 * Finds the colour by its name, first among the surfaces, then among the backgrounds. Returns `undefined` for
 * an unknown name.
 */
export const useComputedBackgroundColorStyle = (
  name: HeaderColor | undefined,
  surface: Colors['surface'],
  background: Colors['background'],
) =>
  useMemo(() => {
    const all: Record<string, string> = {...background, ...surface};
    return name && Object.hasOwn(all, name) ? {backgroundColor: all[name]} : undefined;
  }, [name, surface, background]);

/** How a floating header disappears while the content scrolls by the header's height. */
export type HeaderAnimation = 'none' | 'slide' | 'fade';

export const useComputeAnimatedStyle = (
  animationType: HeaderAnimation = 'none',
  scrollValue: SharedValue<number>,
  measuredHeight: SharedValue<number>,
) =>
  useAnimatedStyle(() => {
    const height = measuredHeight.value;
    const passed = Math.min(Math.max(scrollValue.value, 0), height);
    if (animationType === 'slide') return {transform: [{translateY: -passed}]};
    if (animationType === 'fade') return {opacity: height === 0 ? 1 : 1 - passed / height};
    return {};
  });

export interface AnimatedContainerProps extends ComponentProps<typeof Animated.View> {
  backgroundColor?: HeaderColor;
  /** Places the header above the content instead of floating over it. */
  isAbovePosition?: boolean;
}

/** The container of a header with custom content. */
export const AnimatedContainer = ({
  backgroundColor,
  isAbovePosition = false,
  style,
  ...props
}: AnimatedContainerProps) => {
  const {styles, theme} = useStyles(animatedContainerSheet, {isAbovePosition});
  const {surface, background} = theme.colors;
  const colorStyle = useComputedBackgroundColorStyle(backgroundColor, surface, background);
  return <Animated.View {...props} style={[styles.animatedContainer, colorStyle, style]} />;
};

/** Also contains the styles for the texts and rows of such a header. */
export const animatedContainerSheet = createStyleSheet(
  ({components, paddings, deprecatedTypography, colors: {text}}) => ({
    animatedContainer: {
      top: 0,
      left: 0,
      right: 0,
      zIndex: 1,
      variants: {isAbovePosition: {true: {}, false: {position: 'absolute'}, default: {position: 'absolute'}}},
    },
    textContainer: components.flex,
    contentContainer: {
      ...components.rowAI,
      paddingHorizontal: paddings.x8,
      paddingVertical: paddings.x4,
    },
    rightButtonContainer: components.rowAI,
    h3bold: {
      ...deprecatedTypography.H3Bold,
      variants: {
        titleColor: {
          primary: {color: text.textPrimary},
          accent: {color: text.textAccentVekto},
          default: {color: text.textPrimary},
        },
      },
    },
    h5: {...deprecatedTypography.H5, color: text.textSecondary},
  }),
);
