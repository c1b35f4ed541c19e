import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import {combineTestID, useIsPainted} from '@lmco/utils-views';
import {createContext, memo, useContext, useEffect, useRef} from 'react';
import {ScrollView, View} from 'react-native';
import {PRODUCTS_TAXONS_HEIGHT} from '../rows';
import type {Taxon} from '../state';
import {t} from '../texts';
import {ProductsTaxon} from './products-taxon';

/**
 * Index of the visible category. It is a context, so that only the category bars re-render when it changes.
 */
export const ActiveTaxon = createContext(0);

const VISIBLE_PREVIOUS_WIDTH = 56;

/** Number of letters that fit the widest phone, and the padding of a category, also in letters. */
const VISIBLE_LETTERS = 42;
const PADDING_IN_LETTERS = 3;

const countVisibleTaxons = (taxons: readonly Taxon[]): number => {
  let letters = 0;
  return taxons.filter(({name}) => {
    const isVisible = letters < VISIBLE_LETTERS;
    letters += name.length + PADDING_IN_LETTERS;
    return isVisible;
  }).length;
};

type Props = {
  readonly taxons: readonly Taxon[];
  /** Whether this bar floats over the list instead of being a row of it. */
  readonly isHeader?: boolean;
  readonly onTaxonPress: (index: number, taxon: Taxon) => void;
  readonly onMenuPress: () => void;
  readonly testID?: string;
};

export const TaxonsBar = memo(({taxons, isHeader = false, onTaxonPress, onMenuPress, testID}: Props) => {
  const {styles} = useStyles(stylesheet, {isHeader});
  const active = useContext(ActiveTaxon);
  const row = useRef<ScrollView>(null);
  const places = useRef<number[]>([]);
  // At first only the categories that fit the screen are drawn, so that the products below appear sooner.
  const areAllTaxonsDrawn = useIsPainted(true) || active > 0;
  useEffect(() => {
    const x = places.current[active];
    if (x !== undefined) row.current?.scrollTo({x: Math.max(0, x - VISIBLE_PREVIOUS_WIDTH), animated: true});
  }, [active]);
  return (
    <View style={styles.bar} testID={testID}>
      <ButtonRound
        icon={IconNames.catalogShowcase24}
        style="secondary"
        onPress={onMenuPress}
        accessibilityLabel={t('accessibility.allTaxons')}
        prefixTestID={combineTestID(testID, 'All')}
      />
      <ScrollView
        ref={row}
        horizontal
        role="radiogroup"
        aria-label={t('category')}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.tabs}
      >
        {taxons.slice(0, areAllTaxonsDrawn ? undefined : countVisibleTaxons(taxons)).map((taxon, index) => (
          <ProductsTaxon
            key={taxon.id}
            {...taxon}
            index={index}
            isSelected={index === active}
            onPress={onTaxonPress}
            onLayout={({nativeEvent}) => {
              places.current[index] = nativeEvent.layout.x;
              if (index === active && index > 0) {
                row.current?.scrollTo({
                  x: Math.max(0, nativeEvent.layout.x - VISIBLE_PREVIOUS_WIDTH),
                  animated: false,
                });
              }
            }}
            testID={combineTestID(testID, String(taxon.id))}
          />
        ))}
      </ScrollView>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors, shadows}) => ({
  bar: {
    ...components.rowAI,
    gap: paddings.x4,
    height: PRODUCTS_TAXONS_HEIGHT,
    paddingLeft: paddings.x8,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isHeader: {
        true: {
          borderBottomLeftRadius: roundings.x10,
          borderBottomRightRadius: roundings.x10,
          ...shadows.Soft.S,
        },
        false: {borderRadius: roundings.x10},
      },
    },
  },
  tabs: {alignItems: 'center', paddingRight: paddings.x8},
}));
