import {toNotNanNumberOrZero} from '@lmco/core-utils';
import type {CartDTO} from './server';

export type SelectedOption = {readonly optionGroupId: string; readonly productSku: string};

/** What the customer asked for. */
export type LocalCartItem = {
  readonly storeId: string;
  readonly retailerSku: string;
  readonly selectedOptions: readonly SelectedOption[];
  readonly packs: number;
  readonly offerId: number;
};

/** What the service has noted of it. */
export type ServerCartItem = LocalCartItem & {readonly uuid: string};

/** A line of the cart: the same goods with other options are another line. */
export type ItemSelector = {
  readonly storeId: string;
  readonly retailerSku: string;
  readonly options?: readonly SelectedOption[];
};

export type SentLine = Required<ItemSelector> & Pick<LocalCartItem, 'offerId' | 'packs'>;

/** By store, then by the retailer's number of the goods: one item for each choice of options. */
export type ItemMap<Item> = ReadonlyMap<string, ReadonlyMap<string, readonly Item[]>>;

export type ItemsState = {
  /** From the first change of the customer's until the service has them all. */
  readonly isItemsDirty: boolean;
  readonly isItemsProcessing: boolean;
  /** Nobody could be reached, so the changes wait. */
  readonly isItemsWaiting: boolean;
  /** The cart of which the server's items are; null until there is one. */
  readonly cartUuid: string | null;
  /** The service itself has told of them, not only the device. */
  readonly isComplete: boolean;
  /** What was sent without an answer, line by line: the service may have taken it. */
  readonly unanswered: readonly SentLine[];
  readonly localCartItemsState: ItemMap<LocalCartItem>;
  readonly serverCartItemsState: ItemMap<ServerCartItem>;
};

export const makeItemsState = (): ItemsState => ({
  isItemsDirty: false,
  isItemsProcessing: false,
  isItemsWaiting: false,
  cartUuid: null,
  isComplete: false,
  unanswered: [],
  localCartItemsState: new Map(),
  serverCartItemsState: new Map(),
});

export const optionsKey = (options: readonly SelectedOption[] = []): string =>
  JSON.stringify(options.map(({optionGroupId, productSku}) => [optionGroupId, productSku]));

type Line = Pick<LocalCartItem, 'storeId' | 'retailerSku' | 'selectedOptions'>;

export const selectorOf = ({storeId, retailerSku, selectedOptions}: Line): ItemSelector => ({
  storeId,
  retailerSku,
  options: selectedOptions,
});

/** Tells one line from another. */
export const getLineKey = ({storeId, retailerSku, options}: ItemSelector): string =>
  [storeId, retailerSku, optionsKey(options)].join(' ');

const itemsOf = <Item>(items: ItemMap<Item>, {storeId, retailerSku}: ItemSelector): readonly Item[] =>
  items.get(storeId)?.get(retailerSku) ?? [];

const withItemsOf = <Item>(
  items: ItemMap<Item>,
  {storeId, retailerSku}: ItemSelector,
  changed: readonly Item[],
): ItemMap<Item> => new Map(items).set(storeId, new Map(items.get(storeId)).set(retailerSku, changed));

export const convertCartItems = ({
  cart,
}: CartDTO): Pick<ItemsState, 'localCartItemsState' | 'serverCartItemsState'> => {
  const local = new Map<string, Map<string, LocalCartItem[]>>();
  const server = new Map<string, Map<string, ServerCartItem[]>>();
  const append = <Item extends LocalCartItem>(items: Map<string, Map<string, Item[]>>, item: Item) => {
    const ofStore = items.get(item.storeId) ?? new Map<string, Item[]>();
    items.set(item.storeId, ofStore);
    ofStore.set(item.retailerSku, [...(ofStore.get(item.retailerSku) ?? []), item]);
  };
  for (const {uuid, storeId, retailerSku, packs, offerId, itemOptions} of cart.items) {
    const item: LocalCartItem = {
      storeId,
      retailerSku,
      selectedOptions: itemOptions.map(({optionGroupId, productSku}) => ({optionGroupId, productSku})),
      packs,
      offerId: toNotNanNumberOrZero(offerId),
    };
    append(local, item);
    append(server, {...item, uuid});
  }
  return {localCartItemsState: local, serverCartItemsState: server};
};

/** Puts the item in place of the one with the same options; without packs there is none. */
const setItem = <Item extends LocalCartItem>(
  items: ItemMap<Item>,
  selector: ItemSelector,
  packs: number,
  change: (known: Item | undefined) => Item,
): ItemMap<Item> => {
  if (packs < 0) throw new Error('Packs must be a non-negative number');
  const known = itemsOf(items, selector);
  const key = optionsKey(selector.options);
  const isSame = (item: Item) => optionsKey(item.selectedOptions) === key;
  if (packs === 0)
    return withItemsOf(
      items,
      selector,
      known.filter(item => !isSame(item)),
    );
  return withItemsOf(
    items,
    selector,
    known.some(isSame)
      ? known.map(item => (isSame(item) ? change(item) : item))
      : [...known, change(undefined)],
  );
};

export const safeSetLocalCartItem =
  (selector: ItemSelector, packs: number, offerId: number) =>
  (state: ItemsState): ItemsState => {
    const {storeId, retailerSku, options = []} = selector;
    const change = (known?: LocalCartItem): LocalCartItem =>
      known ? {...known, packs} : {storeId, retailerSku, selectedOptions: options, packs, offerId};
    return {...state, localCartItemsState: setItem(state.localCartItemsState, selector, packs, change)};
  };

/** The server's packs of a line, which may be none. */
export const safeSetServerCartItem =
  (item: ServerCartItem) =>
  (state: ItemsState): ItemsState => ({
    ...state,
    serverCartItemsState: setItem(
      state.serverCartItemsState,
      {storeId: item.storeId, retailerSku: item.retailerSku, options: item.selectedOptions},
      item.packs,
      () => item,
    ),
  });

const findItem = <Item extends LocalCartItem>(
  items: ItemMap<Item>,
  selector: ItemSelector,
): Item | undefined => {
  const key = optionsKey(selector.options);
  return itemsOf(items, selector).find(item => optionsKey(item.selectedOptions) === key);
};

export const getLocalItem = (state: ItemsState, selector: ItemSelector): LocalCartItem | undefined =>
  findItem(state.localCartItemsState, selector);

export const getServerItem = (state: ItemsState, selector: ItemSelector): ServerCartItem | undefined =>
  findItem(state.serverCartItemsState, selector);

/** The same goods with whatever options. */
export const getLocalItemsOf = (state: ItemsState, selector: ItemSelector): readonly LocalCartItem[] =>
  itemsOf(state.localCartItemsState, selector);

export const getLocalItemsOfStore = (state: ItemsState, storeId: string): readonly LocalCartItem[] =>
  [...(state.localCartItemsState.get(storeId)?.values() ?? [])].flat();

export const withoutStore =
  (storeId: string) =>
  (state: ItemsState): ItemsState => {
    const drop = <Item>(items: ItemMap<Item>) => new Map([...items].filter(([id]) => id !== storeId));
    return {
      ...state,
      localCartItemsState: drop(state.localCartItemsState),
      serverCartItemsState: drop(state.serverCartItemsState),
    };
  };

export type ProductOptionGroup = {
  readonly id: string;
  readonly title: string;
  readonly minItems: number | null;
  readonly maxItems: number | null;
  readonly items: readonly {
    readonly name: string;
    readonly sku: string;
    readonly selected?: boolean | undefined;
  }[];
};

/** Selected options in the form in which products carry all of theirs. */
export const convertToProductSelectedOptions = (
  options: readonly SelectedOption[],
): readonly ProductOptionGroup[] =>
  [...new Set(options.map(({optionGroupId}) => optionGroupId))].map(id => ({
    id,
    title: '',
    minItems: null,
    maxItems: null,
    items: options
      .filter(({optionGroupId}) => optionGroupId === id)
      .map(({productSku}) => ({name: '', sku: productSku, selected: true})),
  }));

export const convertProductOptionsToSelectedOptions = (
  groups: readonly Pick<ProductOptionGroup, 'id' | 'items'>[],
): readonly SelectedOption[] =>
  groups.flatMap(({id, items}) =>
    items.filter(({selected}) => selected).map(({sku}) => ({optionGroupId: id, productSku: sku})),
  );
