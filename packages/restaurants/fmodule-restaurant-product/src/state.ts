import {withChoice} from '@lmco/cart-service';
import {findLine, getLinePacks} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import {mapFromAdditionalOptions, mapToAdditionalOptions} from './options';

type Options = Product['options'];

export type State = {
  readonly type: 'LOADING' | 'READY' | 'FAILED';
  /** Until the dish has loaded, this is what its card knows. */
  readonly product?: Product | undefined;
  /** The options as the customer sees and selects them, with the extras in a separate group. */
  readonly options: Options;
  /** Keys of the items that were selected before a reload. Used when the dish has loaded. */
  readonly storedChoice?: readonly string[] | undefined;
  /** Number of packs in the cart with exactly these options. */
  readonly packs: number;
  /** How often the customer has tried to continue without a required option. */
  readonly missingChoiceRequests: number;
  /** Whether the restaurant no longer has the dish. */
  readonly isNoLongerSold: boolean;
};

const getItemKeys = (options: Options, isListed: (item: Options[number]['items'][number]) => boolean) =>
  options.flatMap(({id, items}) => items.filter(isListed).map(({sku}) => `${id} ${sku}`));

export const getSelectedItemKeys = (shown: Options): readonly string[] =>
  getItemKeys(mapFromAdditionalOptions(shown), ({selected = false}) => selected);

const selectItemsByKey = (own: Options, chosen: readonly string[]): Options =>
  own.map(group => ({
    ...group,
    items: group.items.map(item => ({...item, selected: chosen.includes(`${group.id} ${item.sku}`)})),
  }));

/**
 * Applies the selection to the dish's original groups, because the cart tells its lines apart by the order of
 * their items.
 */
const copySelection = (own: Options, shown: Options): Options =>
  selectItemsByKey(own, getSelectedItemKeys(shown));

/** The dish with the selected options, at the price of all that. */
export const getChosenDish = ({product, options}: State): Product | undefined =>
  product && withChoice(product, copySelection(product.options, options));

export const updatePacks = (state: State): State => {
  const dish = getChosenDish(state);
  const packs = dish ? getLinePacks(dish) : 0;
  return packs === state.packs ? state : {...state, packs};
};

/** The options that the dish has in the cart, or otherwise its default options. */
const getInitialOptions = (product: Product): Options => {
  const line = findLine(product);
  return line.packs > 0 ? copySelection(product.options, line.product.options) : product.options;
};

export const makeInitialState = (product: Product | undefined): State =>
  updatePacks({
    type: 'LOADING',
    product,
    options: mapToAdditionalOptions(product && getInitialOptions(product)),
    packs: 0,
    missingChoiceRequests: 0,
    isNoLongerSold: false,
  });

const withSelectedOptions = (state: State, product: Product, options: Options): State =>
  updatePacks({...state, product, options: mapToAdditionalOptions(options), storedChoice: undefined});

/** Keeps the options that the customer has selected while the dish was loading. */
export const withLoadedDish = (state: State, product: Product): State => {
  const {storedChoice, options} = state;
  const chosen = storedChoice ?? (options.length > 0 ? getSelectedItemKeys(options) : undefined);
  return withSelectedOptions(
    {...state, type: 'READY'},
    product,
    chosen ? selectItemsByKey(product.options, chosen) : getInitialOptions(product),
  );
};

export const withStoredChoice = (state: State, storedChoice: readonly string[]): State =>
  state.product
    ? withSelectedOptions(state, state.product, selectItemsByKey(state.product.options, storedChoice))
    : {...state, storedChoice};
