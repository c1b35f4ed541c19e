import type {SelectedOption} from '@lmco/smodule-products';
import {sumPrices} from './prices';
import type {ComboItem, Dish, DishSet} from './records';

type Group = {
  readonly id: string;
  readonly minItems: number | null;
  readonly maxItems: number | null;
  readonly items: readonly {readonly sku: string; readonly price?: number | null | undefined}[];
};

/** The data that the prices depend on. */
type PricedItem = {
  readonly dish: {readonly price?: number | undefined};
  readonly product?: {readonly options?: readonly Group[] | undefined} | undefined;
  readonly selectedOptions?: readonly SelectedOption[] | undefined;
};

type CustomizationState<Item> =
  | {readonly type: 'Init' | 'Error'; readonly data?: unknown}
  | {
      readonly type: 'Ready';
      readonly data: {readonly dishes: readonly {readonly item?: Item | undefined}[]};
    };

/** Groups of which exactly one option must be selected. */
export const selectRequiredOptions = <G extends Group>({
  options,
}: {
  readonly options?: readonly G[] | undefined;
}): readonly G[] | undefined => options?.filter(({minItems, maxItems}) => minItems === 1 && maxItems === 1);

export const selectItemOptionsPrice = ({product, selectedOptions = []}: Omit<PricedItem, 'dish'>): number =>
  selectedOptions.reduce((sum, {optionGroupId, productSku}) => {
    const group = product?.options?.find(({id}) => id === optionGroupId);
    return sum + (group?.items.find(({sku}) => sku === productSku)?.price || 0);
  }, 0);

export const hasUnselectedOptions = ({
  dish,
  selectedOptions,
}: {
  readonly dish: Pick<Dish, 'withOptions'>;
  readonly selectedOptions?: unknown;
}): boolean => dish.withOptions && selectedOptions === undefined;

/** Price of the dishes without options. */
export const selectDishesPrice = (items: readonly Pick<PricedItem, 'dish'>[]): number | undefined =>
  sumPrices(items.map(({dish}) => dish.price));

/** The dishes that have been chosen so far, in their order. */
export const selectDishes = <Item>(state: CustomizationState<Item>): readonly Item[] =>
  state.type === 'Ready' ? state.data.dishes.flatMap(({item}) => item ?? []) : [];

export const selectTotalPrice = (state: CustomizationState<PricedItem>): number | undefined =>
  selectDishesPrice(selectDishes(state));

export const selectOptionsPrice = (state: CustomizationState<PricedItem>): number =>
  selectDishes(state).reduce((sum, item) => sum + selectItemOptionsPrice(item), 0);

/**
 * Updates the dishes of the combo from the restaurant's current menu, also if they lack their type. Dishes
 * that it no longer has are removed.
 */
export const selectDefaultDishes = (
  {flags}: {readonly flags: {readonly items: readonly ComboItem[]}},
  dishSets: readonly DishSet[],
): readonly ComboItem[] =>
  flags.items.flatMap(item => {
    const {sku, type} = item.dish;
    const dish = dishSets
      .filter(({dishType}) => dishType && dishType.id === (type ?? dishType.id))
      .flatMap(({dishes}) => dishes)
      .find(known => known.sku === sku);
    return dish ? {...item, dish} : [];
  });

/** Adds to each dish the ID of its type. */
export const convertDishSetDto = <
  D extends {readonly type?: number | null | undefined},
  S extends {readonly dishType?: {readonly id: number} | null | undefined; readonly dishes: readonly D[]},
>(
  dishSets: readonly S[],
): S[] =>
  dishSets.map(dishSet => ({
    ...dishSet,
    dishes: dishSet.dishes.map(dish => ({...dish, type: dish.type ?? dishSet.dishType?.id})),
  }));
