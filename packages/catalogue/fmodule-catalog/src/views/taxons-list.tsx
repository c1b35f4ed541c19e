import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import type {ListedTaxon} from '@lmco/smodule-taxons';
import {TaxonsGrid, TaxonsGridSkeleton, TaxonTiles, useTaxonPicture} from '@lmco/smodule-taxons/views';
import {combineTestID} from '@lmco/utils-views';
import {Fragment, memo, useCallback} from 'react';
import {View} from 'react-native';
import {BIG_SIZE, getItemSize} from '../waterfall/layout';
import {WaterfallGrid} from '../waterfall/views/waterfall-grid';
import {CATALOG_IMAGE_SIZE, CatalogItemSeparator, CatalogItemSkeleton, CategoryItem} from './category-row';

/** The separator of two rows starts where their names start. */
const NAME_OFFSET = CATALOG_IMAGE_SIZE + 16;

/** From this scale of the system font on, four columns would cut off most names. */
const LARGE_FONT_SCALE = 1.35;

/** Up to this many categories are shown as large pictures. More are easier to scan as small ones. */
const MAX_LARGE_CARDS = 12;
const MAX_CARDS_IN_TWO_COLUMNS = 8;
const MAX_FULL_WIDTH_CARDS = 2;

type LayoutOptions = {readonly isCatalogueCategoriesRedesign?: boolean};

const useHasTiles = ({isCatalogueCategoriesRedesign = true}: LayoutOptions): boolean =>
  getFontScale() < LARGE_FONT_SCALE && isCatalogueCategoriesRedesign;

type TaxonPressHandler = (taxon: ListedTaxon) => void;

/** Returns the function that renders a row of the list. */
export const useCategoryItemRenderer = (
  storeId: number | undefined,
  onPress: TaxonPressHandler,
  testID: string | undefined,
) => {
  const getPicture = useTaxonPicture(storeId);
  return useCallback(
    ({item}: {readonly item: ListedTaxon}) => (
      <CategoryItem
        name={item.name}
        icon={getPicture(item)}
        testID={combineTestID(testID, String(item.id))}
        onPress={() => onPress(item)}
      />
    ),
    [getPicture, onPress, testID],
  );
};

type Props = LayoutOptions & {
  readonly taxons: readonly ListedTaxon[];
  readonly storeId: number | undefined;
  readonly onPress: TaxonPressHandler;
  readonly testID?: string;
};

/** Categories to choose from: large pictures, circles, or rows if the system font is large. */
export const TaxonsList = memo(({taxons, storeId, onPress, testID, ...look}: Props) => {
  const renderItem = useCategoryItemRenderer(storeId, onPress, testID);
  const hasTiles = useHasTiles(look);
  if (hasTiles && taxons.length <= MAX_LARGE_CARDS) {
    const columns =
      taxons.length <= MAX_FULL_WIDTH_CARDS ? 1 : taxons.length <= MAX_CARDS_IN_TWO_COLUMNS ? 2 : 3;
    return (
      <WaterfallGrid taxons={taxons} storeId={storeId} onPress={onPress} columns={columns} testID={testID} />
    );
  }
  return (
    <PageBlock testID={testID}>
      {hasTiles ? (
        <TaxonsGrid>
          <TaxonTiles taxons={taxons} storeId={storeId} onPress={onPress} testID={testID} />
        </TaxonsGrid>
      ) : (
        taxons.map((item, index) => (
          <Fragment key={item.id}>
            {index > 0 ? <CatalogItemSeparator marginLeft={NAME_OFFSET} /> : null}
            {renderItem({item})}
          </Fragment>
        ))
      )}
    </PageBlock>
  );
});

const CardsSkeleton = ({count}: {readonly count: number}) => {
  const {styles} = useStyles(stylesheet);
  const {width} = getItemSize(2);
  return (
    <Skeleton padding={0}>
      <View style={styles.cards}>
        {Array.from({length: count}, (_, place) => (
          <Rectangle
            key={place}
            width={width}
            height={(width / BIG_SIZE.width) * BIG_SIZE.height}
            borderRadius={16}
          />
        ))}
      </View>
    </Skeleton>
  );
};

type SkeletonProps = LayoutOptions & {
  readonly count: number;
  readonly testID?: string;
  readonly listKey?: string;
};

export const TaxonsListSkeleton = memo(({count, testID, listKey = '', ...look}: SkeletonProps) => {
  const TilesSkeleton = count <= MAX_LARGE_CARDS ? CardsSkeleton : TaxonsGridSkeleton;
  return (
    <PageBlock testID={testID}>
      {useHasTiles(look) ? (
        <TilesSkeleton count={count} />
      ) : (
        Array.from({length: count}, (_, index) => (
          <CatalogItemSkeleton key={`${listKey}-taxonList-${index}`} />
        ))
      )}
    </PageBlock>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  cards: {flexDirection: 'row', flexWrap: 'wrap', gap: paddings.x4},
}));
