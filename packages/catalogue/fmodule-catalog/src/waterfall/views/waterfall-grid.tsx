import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {ListedTaxon} from '@lmco/smodule-taxons';
import {combineTestID} from '@lmco/utils-views';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {
  convertToCardWaterfall,
  countColumnForWaterfallCatalogCalc,
  generateFormDataForViewWaterfallCategories,
  isEmptyData,
} from '../layout';
import {Card} from './card';
import {WaterfallCatalogEmptyItem} from './skeleton';

type GridProps = {
  readonly taxons: readonly ListedTaxon[];
  readonly storeId: number | undefined;
  readonly onPress: (taxon: ListedTaxon) => void;
};

/** Cards keep their own heights: each column flows by itself. */
export const WaterfallGrid = memo(({taxons, storeId, onPress}: GridProps) => {
  const {styles} = useStyles(stylesheet);
  const columns = countColumnForWaterfallCatalogCalc(taxons.length);
  // Where nobody has designed the sizes, names of two lines get their room.
  const isBig = taxons.every(({appearance}) => !appearance);
  const rows = useMemo(
    () => generateFormDataForViewWaterfallCategories(taxons.map(convertToCardWaterfall(isBig)), columns),
    [taxons, columns, isBig],
  );
  return (
    <View style={styles.grid} testID="CatalogItem">
      {Array.from({length: columns}, (_, column) => (
        <View key={column} style={styles.column}>
          {rows.map(row => {
            const cell = row[column]!;
            return isEmptyData(cell) ? (
              <WaterfallCatalogEmptyItem key={cell.id} />
            ) : (
              <Card
                key={cell.taxon.id}
                card={cell}
                storeId={storeId}
                onPress={onPress}
                testID={combineTestID('CatalogItem', String(cell.taxon.id))}
              />
            );
          })}
        </View>
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  grid: {
    flexDirection: 'row',
    paddingHorizontal: paddings.x6,
    paddingVertical: paddings.x6,
    borderRadius: roundings.x12,
    backgroundColor: colors.surface.surfacePrimary,
  },
  column: {flex: 1, marginHorizontal: paddings.x2},
}));
