import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  Icon,
  PressArea,
  Rectangle,
  ShelfRow,
  Skeleton,
  Typography,
  useSelectedInView,
} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import type {Category} from '../types';
import {CategoryTile, getTileWidth, TILE_HEIGHT, TILE_RADIUS} from './category-tile';

type Props = {
  readonly categories: readonly Category[];
  readonly onPress: (category: Category) => void;
  /** Opens the modal of all cuisines. */
  readonly onShowAll: () => void;
  readonly testID?: string | undefined;
};

/**
 * Number of cuisines that are found by a swipe or two. The others appear in the row only if they are
 * selected.
 */
const VISIBLE_CATEGORIES_COUNT = 8;

const ShowAllTile = ({onPress}: {readonly onPress: () => void}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea onPress={onPress} style={({pressed}) => [{width: getTileWidth()}, pressed && styles.pressed]}>
      <View style={styles.all}>
        <Icon name="chevronsChevronRight16" size={16} />
      </View>
      <Typography.BodyS numberOfLines={1} style={styles.title}>
        {t('allCategories')}
      </Typography.BodyS>
    </PressArea>
  );
};

const getKey = ({uuid}: Category): string => uuid;

/** The cuisines above the list, side by side. */
export const CategoryRow = memo(({categories, onPress, onShowAll, testID}: Props) => {
  const {row, selected} = useSelectedInView();
  const shown = categories.filter(({isSelected}, index) => isSelected || index < VISIBLE_CATEGORIES_COUNT);
  return (
    <ShelfRow
      ref={row}
      data={shown}
      // A selected cuisine must be rendered at once, so that the row can scroll to it.
      initialCount={shown.some(({isSelected}) => isSelected) ? shown.length : undefined}
      inset={0}
      keyExtractor={getKey}
      renderItem={category => (
        <View
          ref={category.isSelected ? selected : undefined}
          collapsable={false}
          style={{width: getTileWidth()}}
        >
          <CategoryTile category={category} onPress={onPress} testID={testID} />
        </View>
      )}
      footer={categories.length > VISIBLE_CATEGORIES_COUNT && <ShowAllTile onPress={onShowAll} />}
      testID={testID}
    />
  );
});

const SKELETON_COUNT = 5;

export const RestaurantCategorySkeleton = () => (
  <View style={{width: getTileWidth()}}>
    <Skeleton padding={0}>
      <Rectangle width={getTileWidth()} height={TILE_HEIGHT} radius={TILE_RADIUS} />
      <Rectangle width={48} height={12} radius={6} marginTop={8} />
    </Skeleton>
  </View>
);

export const CategoryRowSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      {Array.from({length: SKELETON_COUNT}, (_, index) => (
        <RestaurantCategorySkeleton key={index} />
      ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  pressed: {opacity: 0.6},
  all: {
    ...components.aic,
    height: TILE_HEIGHT,
    justifyContent: 'center',
    borderRadius: TILE_RADIUS,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  title: {marginTop: paddings.x2, textAlign: 'center'},
  // As high as the real row with its line of text.
  row: {
    ...components.row,
    overflow: 'hidden',
    gap: paddings.x4,
    height: TILE_HEIGHT + 20,
    paddingHorizontal: paddings.x8,
  },
}));
