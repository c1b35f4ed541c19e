import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {EGoalsSources} from '@lmco/smodule-analytics';
import {View} from 'react-native';
import {GOAL_VARIANT_BANNER_HEIGHT} from '../measures';
import type {CarouselProps} from './carousel-props';

/** Most customers have goals on these pages, so a skeleton keeps their space and nothing below moves. */
const PAGES_WITH_SKELETON: readonly string[] = [EGoalsSources.MainMain, EGoalsSources.BalanceModal];

const PAGES_WITH_SHELVES: readonly string[] = [EGoalsSources.MainMain, EGoalsSources.RetailerMain];

/** Whether the carousel stands among shelves. Its title then has the same size as theirs. */
export const isShelf = ({source}: CarouselProps['flags']): boolean => PAGES_WITH_SHELVES.includes(source);

export const hasSkeleton = ({flags}: Pick<CarouselProps, 'flags'>): boolean =>
  PAGES_WITH_SKELETON.includes(flags.source);

/** The skeleton that keeps the space of a carousel. */
export const CarouselSkeleton = ({
  flags,
  theme,
  containerTheme,
}: Pick<CarouselProps, 'flags' | 'theme' | 'containerTheme'>) => {
  const {styles} = useStyles(stylesheet);
  return hasSkeleton({flags}) ? (
    <View style={containerTheme}>
      <View style={theme}>
        <Skeleton padding={0}>
          <View style={isShelf(flags) ? styles.shelf : styles.place}>
            <Rectangle width={88} height={isShelf(flags) ? 32 : 20} radius={8} />
            <Rectangle width="100%" height={GOAL_VARIANT_BANNER_HEIGHT} radius={16} />
          </View>
        </Skeleton>
      </View>
    </View>
  ) : null;
};

const stylesheet = createStyleSheet(({paddings}) => ({
  place: {gap: paddings.x8},
  shelf: {gap: paddings.x6},
}));
