import type {SharedValue} from '@lmco/core-animation/views';
import {Animated, useAnimatedStyle} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useDiff} from '@lmco/utils-views/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

export const TOP_FILTERS_HEIGHT = 64;
const SHADOW_HEIGHT = 32;

/** Hides the bar when the list scrolls down, and shows it again when the list scrolls up. */
export const useTopFiltersScrollParams = (scrollY: SharedValue<number>, height = TOP_FILTERS_HEIGHT) => {
  const hidden = useDiff(scrollY, [0, height]);
  const style = useAnimatedStyle(() => ({transform: [{translateY: -hidden.value}]}));
  return {hidden, style};
};

export type IslandProps = {
  readonly appearance?: 'base' | 'search';
  /** If false, the bar floats above the content instead of taking up space. */
  readonly isStatic?: boolean;
  readonly scrollY: SharedValue<number>;
  readonly useScrollShadow?: boolean;
};

/** Background of a filter bar below a header. */
export const TopFiltersIsland = (props: PropsWithChildren<IslandProps>) => {
  const {appearance = 'base', isStatic = true, scrollY, useScrollShadow = false, children} = props;
  const {styles} = useStyles(stylesheet, {appearance, isStatic});
  const {style} = useTopFiltersScrollParams(scrollY);
  return (
    <Animated.View style={[styles.island, !isStatic && style]}>
      {useScrollShadow ? (
        <View style={styles.shadow} pointerEvents="none">
          <View style={styles.shadowOf} />
        </View>
      ) : null}
      {children}
    </Animated.View>
  );
};

const stylesheet = createStyleSheet(({paddings, roundings, shadows, colors, constants}) => {
  const height = {base: {height: TOP_FILTERS_HEIGHT}, search: {height: constants.headerHeight}};
  return {
    island: {
      width: '100%',
      borderBottomLeftRadius: roundings.x10,
      borderBottomRightRadius: roundings.x10,
      backgroundColor: colors.surface.surfacePrimary,
      variants: {
        appearance: {
          base: {...height.base, justifyContent: 'center'},
          search: {...height.search, paddingTop: paddings.x2},
        },
        isStatic: {false: {position: 'absolute', top: 0, zIndex: 2}},
      },
    },
    shadow: {
      position: 'absolute',
      top: 0,
      bottom: -SHADOW_HEIGHT,
      width: '100%',
      overflow: 'hidden',
      zIndex: -1,
    },
    shadowOf: {
      ...shadows.Soft.M,
      borderBottomLeftRadius: roundings.x12,
      borderBottomRightRadius: roundings.x12,
      backgroundColor: colors.surface.surfacePrimary,
      variants: {appearance: height},
    },
  };
});
