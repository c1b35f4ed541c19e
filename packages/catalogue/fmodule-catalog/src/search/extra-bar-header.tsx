import {
  Animated,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
} from '@lmco/core-animation/views';
import {createStyleSheet, ShadowSize, useStyles} from '@lmco/dsgn-sstm';
import {Header, type HeaderProps, useAnimatedShadow} from '@lmco/dsgn-sstm/views';
import {useDiff} from '@lmco/utils-views/views';
import {memo, type ReactNode, type Ref} from 'react';
import {View} from 'react-native';

const SHADOW_OFFSET = 10;

export type ExtraBarHeaderProps = Omit<HeaderProps, 'useTopInset' | 'useScrollShadow' | 'backgroundColor'> & {
  readonly ref?: Ref<View>;
  /** Extends the header under the status bar. */
  readonly useTopOffset?: boolean;
  readonly useRoundedHeader?: boolean;
  /** Scroll position of the list below the header. */
  readonly scrollValue?: SharedValue<number>;
  /** Hides the bar when the customer scrolls down, and shows it again when they scroll up. */
  readonly useCollapseAnimation?: boolean;
  readonly useScrollShadow?: boolean;
  readonly shadowTriggerOffset?: number;
  readonly extraContent?: ReactNode;
};

/** Returns a style that moves the bar up while the list scrolls down, by at most the bar's height. */
export const useCollapseStyle = (
  scrollValue: SharedValue<number>,
  height: number,
  isCollapsible: boolean,
) => {
  const offset = useDiff(scrollValue, [0, height]);
  return useAnimatedStyle(() => ({
    transform: [
      {translateY: isCollapsible ? interpolate(offset.value, [0, height], [0, -height], 'clamp') : 0},
    ],
  }));
};

/** A header with an extra bar below it, for example for a search field. */
export const ExtraBarHeader = memo((props: ExtraBarHeaderProps) => {
  const {ref, extraContent, scrollValue, shadowTriggerOffset = SHADOW_OFFSET, ...others} = props;
  const {useTopOffset: isUnderStatusBar = false, useRoundedHeader: isRounded = false, ...more} = others;
  const {useCollapseAnimation: canCollapse = false, useScrollShadow: hasShadow = false, ...header} = more;
  const hasContent = Boolean(extraContent);
  const bar = hasContent ? (canCollapse ? 'collapsing' : 'still') : 'none';
  const {styles, theme} = useStyles(stylesheet, {bar, isUnderStatusBar, isRounded});
  const unscrolled = useSharedValue(0);
  const scroll = scrollValue ?? unscrolled;
  const collapseStyle = useCollapseStyle(scroll, theme.constants.headerExtraBarHeight, bar === 'collapsing');
  const shadow = useAnimatedShadow(
    'Soft',
    ShadowSize.S,
    hasShadow ? scroll : unscrolled,
    shadowTriggerOffset,
  );
  return (
    <View ref={ref} style={styles.header}>
      <View style={styles.row}>
        <Header {...(header as HeaderProps)} useTopInset={isUnderStatusBar} backgroundColor="transparent" />
      </View>
      <Animated.View style={[styles.bar, shadow, collapseStyle]}>
        {hasContent ? <View style={styles.content}>{extraContent}</View> : null}
      </Animated.View>
    </View>
  );
});

const stylesheet = createStyleSheet(({constants, colors, paddings, roundings}, {insets}) => {
  const {headerHeight, headerMargin, headerExtraBarHeight, headerExtraBarContentHeight} = constants;
  const cornerStyle = {borderBottomLeftRadius: roundings.x12, borderBottomRightRadius: roundings.x12};
  const backgroundStyle = {backgroundColor: colors.surface.surfacePrimary};
  return {
    header: {...cornerStyle, ...backgroundStyle, zIndex: 1},
    row: {
      ...backgroundStyle,
      zIndex: 1,
      variants: {
        isUnderStatusBar: {true: {height: headerHeight + insets.top}, false: {height: headerHeight}},
        isRounded: {true: cornerStyle},
      },
    },
    bar: {
      ...cornerStyle,
      ...backgroundStyle,
      width: '100%',
      variants: {
        bar: {
          // The bar starts behind the rounded corners of the row above.
          collapsing: {
            position: 'absolute',
            bottom: -headerHeight,
            height: headerExtraBarHeight + headerMargin,
            paddingTop: paddings.x2 + headerMargin,
          },
          still: {height: headerExtraBarHeight, paddingTop: paddings.x2},
          none: {position: 'absolute', bottom: 0, height: headerExtraBarHeight},
        },
      },
    },
    content: {
      ...cornerStyle,
      overflow: 'hidden',
      width: '100%',
      height: headerExtraBarContentHeight + paddings.x6,
      paddingBottom: paddings.x6,
    },
  };
});
