import {getLineKey, toSelector, withChoice} from '@lmco/cart-service';
import {getLinePacks} from '@lmco/smodule-product-operations';
import type {Product, SelectedOption} from '@lmco/smodule-products';
import {completePrices, convertDtoToProduct, EPriceType} from '@lmco/smodule-products';
import type {ComboItem, Dish} from '../shared/records';

/** Converts a dish with its selected options and the price of them, so that the cart finds the right line. */
export const convertDishesToProduct = ({
  storeId,
  item,
  selectedOptions = [],
}: {
  readonly storeId: number;
  readonly item: Dish;
  readonly selectedOptions?: readonly SelectedOption[] | undefined;
}): Product => {
  // The cart opens after the response, which contains the price.
  const {price = 0, priceType = EPriceType.PER_ITEM, active = true} = item;
  const prices = completePrices({...item, price, priceType});
  const product = convertDtoToProduct({...item, ...prices, priceType, active, storeId});
  const isChosen = (groupId: string, sku: string) =>
    selectedOptions.some(({optionGroupId, productSku}) => optionGroupId === groupId && productSku === sku);
  return withChoice(
    product,
    product.options.map(group => ({
      ...group,
      items: group.items.map(option => ({...option, selected: isChosen(group.id, option.sku)})),
    })),
  );
};

type Group = {readonly count: number; readonly item: ComboItem};

/** Counts the dishes. The same dish with other options is a separate line of the cart. */
export const getGroupedDishesByRetailerSku = (
  items: readonly ComboItem[],
): Readonly<Record<string, Group>> => {
  const groups: Record<string, Group> = {};
  for (const item of items) {
    const {retailerSku} = item.dish;
    const chosen = (item.selectedOptions ?? []).map(
      ({optionGroupId, productSku}) => `${optionGroupId}:${productSku}`,
    );
    const key = [retailerSku, ...[...chosen].sort()].join(' ');
    groups[key] = {count: (groups[key]?.count ?? 0) + 1, item: groups[key]?.item ?? item};
  }
  return groups;
};

export type BatchEntry = {
  readonly method: 'CREATE';
  readonly payload: {
    readonly storeId: string;
    readonly retailerSku: string;
    readonly packs: number;
    readonly options: readonly SelectedOption[];
  };
};

type DishesToAdd = {readonly storeId: number; readonly items: readonly ComboItem[]};

/** Returns a product for each cart line that the dishes need, with the number of packs to add. */
export const listCartLines = ({storeId, items}: DishesToAdd) =>
  Object.values(getGroupedDishesByRetailerSku(items)).map(({count, item: {dish, selectedOptions}}) => {
    const product = convertDishesToProduct({storeId, item: dish, selectedOptions});
    return {product, count, key: getLineKey(toSelector(product))};
  });

/**
 * Each entry contains the new total, including the packs that are already in the cart. So sending it twice
 * adds the dishes only once.
 */
export const prepareBatchItems = (toAdd: DishesToAdd): readonly BatchEntry[] =>
  listCartLines(toAdd).map(({product, count}) => ({
    method: 'CREATE',
    payload: {
      storeId: String(toAdd.storeId),
      retailerSku: product.retailerSku,
      packs: getLinePacks(product) + count,
      options: toSelector(product).options ?? [],
    },
  }));
