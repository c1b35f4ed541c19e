import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {createContext, memo, useContext, useEffect, useRef} from 'react';
import {ScrollView, View} from 'react-native';
import type {MenuTaxon} from '../../menu/state';
import {PRODUCTS_TAXONS_HEIGHT} from '../measures';
import {t} from '../texts';
import {ProductsTaxon} from './products-taxon';

/** Index of the visible section. It is a context, so that only the bars re-render when it changes. */
export const ActiveTaxon = createContext(0);

/** With fewer sections, the list of all sections isn't needed. */
const MIN_SECTIONS_FOR_MENU = 3;

type BurgerProps = {
  readonly isLoading?: boolean;
  readonly taxons: readonly MenuTaxon[];
  readonly onMenuPress: () => void;
  readonly testID?: string | undefined;
};

/**
 * Opens the list of all sections. Hidden from screen readers, which find all sections in the row beside it.
 */
export const BurgerMenu = memo(({isLoading = false, taxons, onMenuPress, testID}: BurgerProps) => {
  const {styles} = useStyles(stylesheet);
  if (isLoading || taxons.length < MIN_SECTIONS_FOR_MENU) return <View style={styles.nothing} />;
  return (
    <View style={styles.burger} accessibilityElementsHidden importantForAccessibility="no-hide-descendants">
      <ButtonRound
        icon={IconNames.generalBurgerMenu24}
        style="white"
        onPress={onMenuPress}
        accessibilityLabel={t('accessibility.allTaxons')}
        prefixTestID={combineTestID(testID, 'MenuButton')}
      />
    </View>
  );
});

/** How much of the previous section stays visible. */
const PREVIOUS_SECTION_VISIBLE_WIDTH = 40;

export type ProductsTaxonsProps = BurgerProps & {
  /** Whether this bar floats over the list instead of being a row of it. */
  readonly isPinned?: boolean;
  readonly onTaxonPress: (index: number, taxon: Pick<MenuTaxon, 'id' | 'name'>) => void;
};

/**
 * The row of sections. It follows the list when that scrolls, and a press scrolls the list. The position of
 * each section is known in advance.
 */
export const ProductsTaxons = memo((props: ProductsTaxonsProps) => {
  const {taxons, isPinned = false, isLoading, onTaxonPress, onMenuPress, testID} = props;
  const {styles} = useStyles(stylesheet, {isPinned});
  const active = useContext(ActiveTaxon);
  const row = useRef<ScrollView>(null);
  const shownX = useRef<number>(undefined);
  const x = Math.max(0, (taxons[active]?.itemLayout.offset ?? 0) - PREVIOUS_SECTION_VISIBLE_WIDTH);
  useEffect(() => {
    const isFirst = shownX.current === undefined;
    // The row is already at its start. Scrolling there would only force the page to calculate its layout at
    // once.
    if (x !== (shownX.current ?? 0)) row.current?.scrollTo({x, animated: !isFirst});
    shownX.current = x;
  }, [x]);
  return (
    <View style={styles.bar} testID={testID}>
      <BurgerMenu taxons={taxons} isLoading={isLoading} onMenuPress={onMenuPress} testID={testID} />
      <ScrollView
        ref={row}
        horizontal
        role="radiogroup"
        aria-label={t('category')}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.taxons}
      >
        {taxons.map(({id, name}, index) => (
          <ProductsTaxon
            key={id}
            id={id}
            name={name}
            index={index}
            isSelected={index === active}
            onPress={onTaxonPress}
            testID={combineTestID(testID, String(id))}
          />
        ))}
      </ScrollView>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors, shadows}) => ({
  bar: {
    ...components.rowAI,
    height: PRODUCTS_TAXONS_HEIGHT,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isPinned: {
        true: {
          ...shadows.Soft.S,
          borderBottomLeftRadius: roundings.x10,
          borderBottomRightRadius: roundings.x10,
        },
        false: {borderRadius: roundings.x10},
      },
    },
  },
  nothing: {width: 12},
  burger: {marginLeft: paddings.x6, marginRight: paddings.x2},
  taxons: {alignItems: 'center', paddingRight: paddings.x8},
}));
