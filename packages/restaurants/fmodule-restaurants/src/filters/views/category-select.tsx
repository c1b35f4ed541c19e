/*
 * Lays out cuisine tiles in a wrapping grid. The pane is the bare grid, and the block puts it on a
 * page card under a title that also reflects whether something is selected.
 */
import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Category} from '../types';
import {CategoryTile} from './category-tile';
import {FilterTitle} from './filter-title';

/**
 * The pane is memoized, so `onPress` should keep its identity between renders. `testID` is passed
 * on to every tile.
 */
type PaneProps = {
  readonly categories: readonly Category[];
  readonly onPress: (category: Category) => void;
  readonly testID?: string | undefined;
};

/** All cuisines, four in a row. With a large font there is only room for three. */
export const RestaurantCategorySelectPane = memo(({categories, onPress, testID}: PaneProps) => {
  // A scale of exactly 1.1 still gives four columns.
  const {styles} = useStyles(stylesheet, {isLarge: getFontScale() > 1.1});
  return (
    <View style={styles.pane}>
      {categories.map(category => (
        <View key={category.uuid} style={styles.cell}>
          <CategoryTile category={category} onPress={onPress} testID={testID} />
        </View>
      ))}
    </View>
  );
});

type BlockProps = PaneProps & {readonly title: string; readonly hasSelectedCategories: boolean};

export const RestaurantCategorySelectBlock = ({
  title,
  hasSelectedCategories,
  testID,
  ...pane
}: BlockProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock style={styles.block}>
      <FilterTitle title={title} isSelected={hasSelectedCategories} />
      <RestaurantCategorySelectPane {...pane} testID={testID} />
    </PageBlock>
  );
};

/**
 * The negative margin of `pane` cancels the outer padding of the cells, so the tiles line up with
 * the title. Three cells of 33.33% add up to 99.99% and still fit in one row.
 */
const stylesheet = createStyleSheet(({components, paddings}) => ({
  block: {gap: paddings.x6},
  pane: {...components.row, flexWrap: 'wrap', rowGap: paddings.x6, marginHorizontal: -paddings.x2},
  cell: {
    width: '25%',
    paddingHorizontal: paddings.x2,
    variants: {isLarge: {true: {width: '33.33%'}}},
  },
}));
