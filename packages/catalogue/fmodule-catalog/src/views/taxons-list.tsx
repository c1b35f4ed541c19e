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
const NAME_LEFT = CATALOG_IMAGE_SIZE + 16;

/** From this scale of the system font on, four columns would cut off most names. */
const LARGE_LETTERS = 1.35;

/** Up to this many categories are shown as large pictures. More are easier to scan as small ones. */
const FEW = 12;
const VERY_FEW = 8;
const HARDLY_ANY = 2;

type Look = {readonly isCatalogueCategoriesRedesign?: boolean};

const useAreTiles = ({isCatalogueCategoriesRedesign = true}: Look): boolean =>
  getFontScale() < LARGE_LETTERS && isCatalogueCategoriesRedesign;

type Press = (taxon: ListedTaxon) => void;

/** Returns the function that renders a row of the list. */
export const useCategoryItemRenderer = (
  storeId: number | undefined,
  onPress: Press,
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

type Props = Look & {
  readonly taxons: readonly ListedTaxon[];
  readonly storeId: number | undefined;
  readonly onPress: Press;
  readonly testID?: string;
};

/** Categories to choose from: large pictures, circles, or rows if the system font is large. */
export const TaxonsList = memo(({taxons, storeId, onPress, testID, ...look}: Props) => {
  const renderItem = useCategoryItemRenderer(storeId, onPress, testID);
  const areTiles = useAreTiles(look);
  if (areTiles && taxons.length <= FEW) {
    const columns = taxons.length <= HARDLY_ANY ? 1 : taxons.length <= VERY_FEW ? 2 : 3;
    return (
      <WaterfallGrid taxons={taxons} storeId={storeId} onPress={onPress} columns={columns} testID={testID} />
    );
  }
  return (
    <PageBlock testID={testID}>
      {areTiles ? (
        <TaxonsGrid>
          <TaxonTiles taxons={taxons} storeId={storeId} onPress={onPress} testID={testID} />
        </TaxonsGrid>
      ) : (
        taxons.map((item, index) => (
          <Fragment key={item.id}>
            {index > 0 ? <CatalogItemSeparator marginLeft={NAME_LEFT} /> : null}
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

type SkeletonProps = Look & {readonly count: number; readonly testID?: string; readonly listKey?: string};

export const TaxonsListSkeleton = memo(({count, testID, listKey = '', ...look}: SkeletonProps) => {
  const TilesSkeleton = count <= FEW ? CardsSkeleton : TaxonsGridSkeleton;
  return (
    <PageBlock testID={testID}>
      {useAreTiles(look) ? (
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
