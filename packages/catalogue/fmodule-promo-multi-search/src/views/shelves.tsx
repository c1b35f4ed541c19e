/*
 * Draws the promotion's two horizontal shelves, stores and category chips, and the skeleton that
 * stands in for them. Both shelves take their rows from the same `ReadyData`, while the cart
 * contents come from a signal inside it. A tap runs `onChoose` first and then the module's
 * handler; the new selection comes back as new `data`.
 */
import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, ShelfRow, Skeleton} from '@lmco/dsgn-sstm/views';
import type {RetailerRow} from '@lmco/fmodule-store-filtered-screen';
import {View} from 'react-native';
import type {CategoryFilter} from '../categories';
import type {PromoScreenModule} from '../promo-screen-module';
import type {ReadyData} from '../state';
import {t} from '../texts';
import {CategoryItem} from './category-item';
import {CARD_HEIGHT, CARDS_HEIGHT, CHIPS_HEIGHT} from './measures';
import {RetailerCard} from './retailer-card';

const getRetailerKey = ({id}: RetailerRow) => String(id);
const getFilterKey = ({id}: CategoryFilter) => id;

type Props = {
  readonly module: PromoScreenModule;
  readonly data: ReadyData;
  /** Called right before another product list starts. */
  readonly onChoose: () => void;
};

export const Retailers = ({module, data, onChoose}: Props) => {
  const {styles} = useStyles(stylesheet);
  // A cart change redraws the stores without needing new `data`. A store that is missing from this
  // map gives `undefined`, which the card counts as an empty cart.
  const {state: inCart} = useSignal(data.itemsInCartByRetailer);
  // Keeps the promise of `onChoose`: it runs before the module hears of the tap. There is no check
  // for the active store here, so a tap on it goes through as well.
  const press = (retailer: RetailerRow, index: number) => {
    onChoose();
    module.handlePressRetailer(retailer, index);
  };
  return (
    <View role="radiogroup" aria-label={t('accessibility.retailers')} style={styles.cards}>
      <ShelfRow
        data={data.stores}
        inset={0}
        keyExtractor={getRetailerKey}
        renderItem={(retailer, index) => (
          <RetailerCard
            retailer={retailer}
            index={index}
            isActive={retailer.id === data.activeRetailer.id}
            inCart={inCart.get(retailer.id)}
            onPress={press}
          />
        )}
        onSeen={module.handleRetailersSeen}
        testID="PromoRetailers"
      />
    </View>
  );
};

export const Filters = ({module, data, onChoose}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {categoryFilters, activeCategoryFilter, activeCategory} = data;
  // Without filters the row gives up its height too. Hooks have to stay above this return, because
  // React needs the same hooks in each render.
  if (categoryFilters.length === 0) return null;
  // A chosen filter wins over the category: with filter "b" inside category "a", the chip "b" is
  // marked. With neither, the id is `undefined` and no chip is marked.
  const activeId = (activeCategoryFilter ?? activeCategory)?.id;
  // The module gets a position that counts from 1 here, so the first chip is sent as 1. The stores
  // above pass their index unchanged, counting from 0.
  const press = (filter: CategoryFilter, index: number) => {
    onChoose();
    module.handleSelectFilter(filter, index + 1);
  };
  return (
    <View role="tablist" aria-label={t('accessibility.filters')} style={styles.chips}>
      <ShelfRow
        data={categoryFilters}
        inset={0}
        gap={6}
        keyExtractor={getFilterKey}
        renderItem={(filter, index) => (
          <CategoryItem
            category={filter}
            isActive={filter.id === activeId}
            index={index}
            onCategoryPress={press}
          />
        )}
        testID="PromoFilters"
      />
    </View>
  );
};

/** Skeleton of the stores and chips. */
export const ShelvesSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  // The width of 184 repeats the one in the stylesheet of `RetailerCard`, so change both together.
  // The tile height is shared through `CARD_HEIGHT`.
  return (
    <Skeleton padding={0}>
      <View style={[styles.cards, styles.row]}>
        {[0, 1, 2].map(place => (
          <Rectangle key={place} width={184} height={CARD_HEIGHT} radius={16} />
        ))}
      </View>
      <View style={[styles.chips, styles.row]}>
        {[64, 96, 120, 96].map((width, place) => (
          <Rectangle key={place} width={width} height={40} radius={20} />
        ))}
      </View>
    </Skeleton>
  );
};

/**
 * The real shelves and the skeleton share these two heights, so the content below doesn't jump
 * when the data arrives. `row` serves the skeleton alone, as `ShelfRow` lays out the real items.
 */
const stylesheet = createStyleSheet(({components, paddings}) => ({
  cards: {height: CARDS_HEIGHT},
  chips: {height: CHIPS_HEIGHT},
  row: {...components.row, ...components.hidden, gap: paddings.x4, paddingLeft: paddings.x8},
}));
