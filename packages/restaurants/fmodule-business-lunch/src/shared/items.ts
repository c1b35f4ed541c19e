import type {Product, SelectedOption} from '@lmco/smodule-products';
import {convertDtoToProduct} from '@lmco/smodule-products';
import type {Combo, ComboItem, Dish} from './records';
import {selectDishesPrice, selectItemOptionsPrice} from './selectors';

/** In the order of the dish's own groups: by that the cart tells its lines apart. */
export const listChosen = (options: Product['options']): readonly SelectedOption[] =>
  options.flatMap(({id, items}) =>
    items.filter(({selected}) => selected).map(({sku}) => ({optionGroupId: id, productSku: sku})),
  );

const isChosen = ({minItems, items}: Product['options'][number]): boolean =>
  items.filter(({selected}) => selected).length >= (minItems ?? 0);

/**
 * A dish on its way into a combo. What most guests take with it is chosen already: only what nobody can know is left for
 * the customer to say.
 */
export const makeComboItem = (id: string, dish: Dish): ComboItem => {
  if (!dish.withOptions) return {id, dish};
  const product = convertDtoToProduct(dish);
  return product.options.every(isChosen)
    ? {id, dish, product, selectedOptions: listChosen(product.options)}
    : {id, dish, product};
};

/** `id` is new with each call, such as an update's `env.randomUuid`; the dishes take theirs from it. */
export const makeComboItems = (id: string, dishes: readonly Dish[]): readonly ComboItem[] =>
  dishes.map((dish, index) => makeComboItem(`${id}-${index}`, dish));

export const makeCombo = (storeId: number, items: readonly ComboItem[]): Combo => ({
  storeId,
  items,
  totalPrice: selectDishesPrice(items),
  optionsPrice: items.reduce((sum, item) => sum + selectItemOptionsPrice(item), 0),
});

/** The same once more, as a combo of its own. */
export const copyCombo = (id: string, combo: Combo): Combo => ({
  ...combo,
  items: combo.items.map((item, index) => ({...item, id: `${id}-${index}`})),
});
