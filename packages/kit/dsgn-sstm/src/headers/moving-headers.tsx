import {
  Animated,
  Easing,
  interpolate,
  type SharedValue,
  scheduleOnRN,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from '@lmco/core-animation/views';
import {createStyleSheet, ShadowSize, useStyles} from '@lmco/core-theme';
import {ZivavoVavBackgroundImage} from '@lmco/utils-images/views';
import {combineTestID, useIsScreenFocused} from '@lmco/utils-views';
import {useCoveringHeader} from '@lmco/utils-views/views';
import {memo, type PropsWithChildren, useState} from 'react';
import {type ImageBackgroundProps, StyleSheet, View, type ViewProps} from 'react-native';
import {inertProps} from '../pressing/decoration';
import {useAnimatedShadow} from '../tokens/animated-shadow';
import {AdaptiveStatusBar} from './adaptive-status-bar';
import {
  AnimatedContainer,
  animatedContainerSheet,
  type HeaderAnimation,
  type HeaderColor,
  useComputeAnimatedStyle,
} from './animated-container';
import {Header, type HeaderProps} from './header';
import {HEADER_HEIGHT} from './measures';

export interface SafeAreaHeaderWrapperProps extends ViewProps {
  height: number;
  /** Set to false for a header that doesn't extend to the status bar. */
  handleSafeArea?: boolean;
}

/** Gives a header its height, plus the height of the status bar. */
export const SafeAreaHeaderWrapper = ({
  height,
  handleSafeArea = true,
  style,
  ...props
}: SafeAreaHeaderWrapperProps) => {
  const {styles} = useStyles(stylesheet);
  const top = handleSafeArea ? styles.safeArea.paddingTop : 0;
  return (
    <Animated.View {...props} style={[style, styles.wrapper, {height: height + top, paddingTop: top}]} />
  );
};

export interface HeaderCustomProps extends PropsWithChildren {
  scrollValue: SharedValue<number>;
  animationType?: HeaderAnimation;
  backgroundColor?: HeaderColor;
  backgroundImage?: ImageBackgroundProps;
  prefixTestID?: string;
}

/** A header with custom content. It can float over the screen's content and move while that scrolls. */
export const HeaderCustom = ({
  scrollValue,
  animationType = 'none',
  backgroundColor,
  backgroundImage,
  prefixTestID,
  children,
}: HeaderCustomProps) => {
  const {styles} = useStyles(animatedContainerSheet);
  const measuredHeight = useSharedValue(0);
  const moving = useComputeAnimatedStyle(animationType, scrollValue, measuredHeight);
  const content = <View style={styles.contentContainer}>{children}</View>;
  return (
    <AnimatedContainer
      accessibilityRole="header"
      testID={combineTestID(prefixTestID, 'Header')}
      pointerEvents="box-none"
      isAbovePosition={animationType === 'none'}
      backgroundColor={backgroundColor}
      onLayout={({nativeEvent}) => {
        measuredHeight.value = nativeEvent.layout.height;
      }}
      style={moving}
    >
      {backgroundImage ? (
        <ZivavoVavBackgroundImage {...backgroundImage}>{content}</ZivavoVavBackgroundImage>
      ) : (
        content
      )}
    </AnimatedContainer>
  );
};

const headerHeights = {withTabs: 48, alone: 64};
const SHADOW_HEIGHT = 16;
const slideTiming = {duration: 300, easing: Easing.inOut(Easing.cubic)};

export interface AnimatedHeaderContainerProps extends PropsWithChildren {
  scrollY: SharedValue<number>;
  hasTabBar?: boolean;
  /** The scroll offset after which the header appears. */
  toggleAt: number;
}

/** A low header that slides in when the tall one has scrolled away. */
export const AnimatedHeaderContainer = ({
  scrollY,
  hasTabBar = false,
  toggleAt,
  children,
}: AnimatedHeaderContainerProps) => {
  const {styles} = useStyles(stylesheet, {hasTabBar});
  const progress = useSharedValue(0);
  const [isReachable, setReachable] = useState(false);
  const hidden = -(hasTabBar ? headerHeights.withTabs : headerHeights.alone) - styles.safeArea.paddingTop;
  useCoveringHeader(isReachable);
  useAnimatedReaction(
    () => scrollY.value > toggleAt,
    (isShown, wasShown) => {
      // Start the animation only when the offset crosses `toggleAt`. Restarting it on every scroll event
      // would keep it from ever finishing.
      if (isShown === (wasShown ?? false)) return;
      progress.value = withTiming(isShown ? 1 : 0, slideTiming);
      scheduleOnRN(setReachable, isShown);
    },
    [toggleAt],
  );
  const sliding = useAnimatedStyle(
    () => ({
      opacity: progress.value,
      transform: [{translateY: interpolate(progress.value, [0, 1], [hidden, 0])}],
    }),
    [hidden],
  );
  const shadow = useAnimatedShadow('Soft', ShadowSize.S, scrollY, 10);
  return (
    <Animated.View {...(isReachable ? undefined : inertProps)} style={[styles.sliding, sliding]}>
      {children}
      <View style={styles.shadowWrapper}>
        <Animated.View style={[styles.shadow, shadow]} />
      </View>
    </Animated.View>
  );
};

/** A small offset, so that the content isn't visible through the title for long. */
const OPAQUE_AT_OFFSET = 24;

export type FullOpacityHeaderProps = HeaderProps & {scrollY: SharedValue<number>};

/** Floats over the content and becomes opaque when the content scrolls under it. */
export const FullOpacityHeader = ({scrollY, ...props}: FullOpacityHeaderProps) => {
  const {styles} = useStyles(stylesheet);
  const solid = useAnimatedStyle(() => ({
    opacity: interpolate(scrollY.value, [0, OPAQUE_AT_OFFSET], [0, 1], 'clamp'),
  }));
  return (
    <View style={styles.over}>
      <Animated.View style={[styles.solid, solid]} />
      <Header {...props} backgroundColor="transparent" />
    </View>
  );
};

export interface ScrollStatusBarProps {
  animatedValue: SharedValue<number>;
  toggleAt?: number;
}

/**
 * Shows light status bar text over a picture, and dark text over the header that appears later. Works only
 * while the screen is focused.
 */
export const ScrollStatusBar = memo<ScrollStatusBarProps>(({animatedValue, toggleAt = HEADER_HEIGHT - 12}) =>
  useIsScreenFocused() ? (
    <AdaptiveStatusBar
      animatedValue={animatedValue}
      preToggleStyle="light-content"
      postToggleStyle="dark-content"
      toggleAt={toggleAt}
    />
  ) : null,
);

const stylesheet = createStyleSheet(({colors}, {insets}) => ({
  safeArea: {paddingTop: insets.top},
  wrapper: {zIndex: 1, width: '100%'},
  sliding: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 2,
    paddingTop: insets.top,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      hasTabBar: {
        true: {minHeight: headerHeights.withTabs + insets.top},
        false: {minHeight: headerHeights.alone + insets.top},
      },
    },
  },
  // Clips the shadow, so that only the part below the header is visible.
  shadowWrapper: {
    position: 'absolute',
    bottom: -SHADOW_HEIGHT,
    left: 0,
    right: 0,
    height: SHADOW_HEIGHT,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  shadow: {height: 1, marginTop: -1, backgroundColor: colors.surface.surfacePrimary},
  over: {position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1},
  solid: {...StyleSheet.absoluteFill, backgroundColor: colors.surface.surfacePrimary},
}));
