import {withChoice} from '@lmco/fmodule-product-screen';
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

const nameItems = (options: Options, isListed: (item: Options[number]['items'][number]) => boolean) =>
  options.flatMap(({id, items}) => items.filter(isListed).map(({sku}) => `${id} ${sku}`));

export const nameChosen = (shown: Options): readonly string[] =>
  nameItems(mapFromAdditionalOptions(shown), ({selected = false}) => selected);

const markNamed = (own: Options, chosen: readonly string[]): Options =>
  own.map(group => ({
    ...group,
    items: group.items.map(item => ({...item, selected: chosen.includes(`${group.id} ${item.sku}`)})),
  }));

/**
 * Applies the selection to the dish's original groups, because the cart tells its lines apart by the order of
 * their items.
 */
const markChosen = (own: Options, shown: Options): Options => markNamed(own, nameChosen(shown));

/** The dish with the selected options, at the price of all that. */
export const getChosenDish = ({product, options}: State): Product | undefined =>
  product && withChoice(product, markChosen(product.options, options));

export const readPacks = (state: State): State => {
  const dish = getChosenDish(state);
  const packs = dish ? getLinePacks(dish) : 0;
  return packs === state.packs ? state : {...state, packs};
};

/** The options that the dish has in the cart, or otherwise its default options. */
const getFirstChoice = (product: Product): Options => {
  const line = findLine(product);
  return line.packs > 0 ? markChosen(product.options, line.product.options) : product.options;
};

export const makeInitialState = (product: Product | undefined): State =>
  readPacks({
    type: 'LOADING',
    product,
    options: mapToAdditionalOptions(product && getFirstChoice(product)),
    packs: 0,
    missingChoiceRequests: 0,
    isNoLongerSold: false,
  });

const withChosen = (state: State, product: Product, options: Options): State =>
  readPacks({...state, product, options: mapToAdditionalOptions(options), storedChoice: undefined});

/** Keeps the options that the customer has selected while the dish was loading. */
export const withLoadedDish = (state: State, product: Product): State => {
  const {storedChoice, options} = state;
  const chosen = storedChoice ?? (options.length > 0 ? nameChosen(options) : undefined);
  return withChosen(
    {...state, type: 'READY'},
    product,
    chosen ? markNamed(product.options, chosen) : getFirstChoice(product),
  );
};

export const withKeptChoice = (state: State, storedChoice: readonly string[]): State =>
  state.product
    ? withChosen(state, state.product, markNamed(state.product.options, storedChoice))
    : {...state, storedChoice};
