import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {EGoalsSources} from '@lmco/smodule-analytics';
import {View} from 'react-native';
import {GOAL_VARIANT_BANNER_HEIGHT} from '../measures';
import type {CarouselProps} from './carousel-props';

/** Here most customers have goals: what stands below doesn't move when they come. */
const KEEPS_PLACE: readonly string[] = [EGoalsSources.MainMain, EGoalsSources.BalanceModal];

const SHELVES: readonly string[] = [EGoalsSources.MainMain, EGoalsSources.RetailerMain];

/** One shelf among many, with a title of their size. */
export const isShelf = ({source}: CarouselProps['flags']): boolean => SHELVES.includes(source);

export const keepsPlace = ({flags}: Pick<CarouselProps, 'flags'>): boolean =>
  KEEPS_PLACE.includes(flags.source);

/** The room of a row of banners. */
export const CarouselPlace = ({
  flags,
  theme,
  containerTheme,
}: Pick<CarouselProps, 'flags' | 'theme' | 'containerTheme'>) => {
  const {styles} = useStyles(stylesheet);
  return keepsPlace({flags}) ? (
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
