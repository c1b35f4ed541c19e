import type {ItemMap, ItemSelector, ItemsState, LocalCartItem, SelectedOption, SentLine} from './items';
import {
  convertCartItems,
  getLineKey,
  getLocalItem,
  getServerItem,
  optionsKey,
  safeSetLocalCartItem,
  safeSetServerCartItem,
  selectorOf,
} from './items';
import type {BatchItemsDTO, CartDTO, ItemDTO} from './server';

/** A line whose packs the server should change. */
export type ItemChangeEntry = {
  readonly storeId: string;
  readonly retailerSku: string;
  readonly options: readonly SelectedOption[];
  readonly offerId: number;
  readonly packs: number;
  /** The server's packs when the change was sent. */
  readonly prevPacks: number;
};

/** The changes of one request. The response has their results in the same order. */
export type ItemsRequest = {
  readonly toAdd: readonly ItemChangeEntry[];
  readonly toUpdate: readonly ItemChangeEntry[];
  readonly toDelete: readonly ItemChangeEntry[];
};

/** A line as the server has stored it. */
export type WrittenItem = Omit<ItemDTO, 'itemOptions'> & {
  readonly selectedOptions: ItemDTO['itemOptions'];
  readonly prevPacks: number;
  readonly askedPacks: number;
};
export type RefusedItem = ItemChangeEntry & {readonly payload: unknown};

/** Drops duplicate lines. Otherwise a line that the server returns twice would be sent for ever. */
const dropTwins = <Item extends LocalCartItem>(variants: readonly Item[]): readonly Item[] => {
  const keys = variants.map(({selectedOptions}) => optionsKey(selectedOptions));
  return variants.filter((_, index) => keys.indexOf(keys[index]!) === index);
};

export const listLines = <Item extends LocalCartItem>(items: ItemMap<Item>): readonly Item[] =>
  [...items.values()].flatMap(ofStore => [...ofStore.values()].flatMap(dropTwins));

const toEntry = (
  {storeId, retailerSku, selectedOptions, offerId}: LocalCartItem,
  packs: number,
  prevPacks: number,
): ItemChangeEntry => ({storeId, retailerSku, options: selectedOptions, offerId, packs, prevPacks});

const findSent = ({unanswered}: ItemsState, selector: ItemSelector): readonly SentLine[] => {
  const key = getLineKey(selector);
  return unanswered.filter(sent => getLineKey(sent) === key);
};

/**
 * Returns the customer's changes that the server doesn't have yet. That includes lines that were sent without
 * a response and removed since, because the server may have stored them.
 */
export const getUnsentChanges = (state: ItemsState): ItemsRequest => {
  const toAdd: ItemChangeEntry[] = [];
  const toUpdate: ItemChangeEntry[] = [];
  for (const item of listLines(state.localCartItemsState)) {
    const known = getServerItem(state, selectorOf(item));
    if (!known) toAdd.push(toEntry(item, item.packs, 0));
    else if ([known, ...findSent(state, selectorOf(item))].some(({packs}) => packs !== item.packs))
      toUpdate.push(toEntry(item, item.packs, known.packs));
  }
  const toDelete = listLines(state.serverCartItemsState)
    .filter(item => !getLocalItem(state, selectorOf(item)))
    .map(item => toEntry(item, 0, item.packs));
  const takenBack = state.unanswered.filter(
    (sent, index) =>
      findSent(state, sent)[0] === state.unanswered[index] &&
      !getLocalItem(state, sent) &&
      !getServerItem(state, sent),
  );
  toDelete.push(...takenBack.map(sent => ({...sent, packs: 0, prevPacks: 0})));
  return {toAdd, toUpdate, toDelete};
};

export const listEntries = ({toAdd, toUpdate, toDelete}: ItemsRequest): readonly ItemChangeEntry[] => [
  ...toAdd,
  ...toUpdate,
  ...toDelete,
];

const isWritten = (
  item: BatchItemsDTO['items'][number],
): item is {readonly result: 'OK'; readonly payload: ItemDTO} =>
  item.result === 'OK' && Boolean(item.payload && 'packs' in item.payload);

/** Splits the response into accepted and refused items. An item without a result counts as refused. */
export const splitItemsResponse = ({data}: {readonly data: BatchItemsDTO}, request: ItemsRequest) => {
  const sent = listEntries(request);
  const items: WrittenItem[] = [];
  const errors: RefusedItem[] = [];
  sent.forEach((entry, index) => {
    const item = data.items[index];
    if (item && isWritten(item)) {
      const {itemOptions, ...payload} = item.payload;
      items.push({
        ...payload,
        selectedOptions: itemOptions,
        prevPacks: entry.prevPacks,
        askedPacks: entry.packs,
      });
    } else errors.push({...entry, payload: item?.payload ?? null});
  });
  return {items, errors};
};

/**
 * Applies the result of each line that was sent. If the customer has changed a line again since, it stays,
 * and is sent next.
 */
export const confirmItems =
  (request: ItemsRequest, answers: BatchItemsDTO['items'] = []) =>
  (state: ItemsState): ItemsState => {
    let confirmed: ItemsState = {...state, unanswered: []};
    listEntries(request).forEach((sent, index) => {
      const {storeId, retailerSku, options: selectedOptions, offerId} = sent;
      const isLatest = (getLocalItem(confirmed, sent)?.packs ?? 0) === sent.packs;
      const answer = answers[index];
      if (answer && isWritten(answer)) {
        // For a line that was removed, the server may return its previous packs.
        const packs = sent.packs === 0 ? 0 : answer.payload.packs;
        const item = {storeId, retailerSku, selectedOptions, offerId, packs, uuid: answer.payload.uuid};
        confirmed = safeSetServerCartItem(item)(confirmed);
      }
      const packs = getServerItem(confirmed, sent)?.packs ?? 0;
      if (isLatest) confirmed = safeSetLocalCartItem(sent, packs, offerId)(confirmed);
    });
    return confirmed;
  };

/**
 * Remembers the lines of a request until its outcome is known, because the server may have the old or the new
 * packs.
 */
export const noteSent =
  (request: ItemsRequest) =>
  (state: ItemsState): ItemsState => {
    const sent = listEntries(request)
      .filter(entry => findSent(state, entry).every(({packs}) => packs !== entry.packs))
      .map(({storeId, retailerSku, options, offerId, packs}) => ({
        storeId,
        retailerSku,
        options,
        offerId,
        packs,
      }));
    return {...state, unanswered: [...state.unanswered, ...sent]};
  };

/** Finds the line in another store of the retailer, if the cart has moved to another address since. */
const findMoved = ({cart, stores}: CartDTO, before: CartDTO['stores'], entry: ItemChangeEntry) => {
  const shopOf = (storeId: string) => [...stores, ...before].find(({id}) => id === storeId)?.retailerId;
  const shop = shopOf(entry.storeId);
  if (cart.clusters.some(({specification}) => specification.storeId === entry.storeId)) return undefined;
  return cart.items.find(
    ({storeId, retailerSku, itemOptions}) =>
      retailerSku === entry.retailerSku &&
      optionsKey(itemOptions) === optionsKey(entry.options) &&
      (shop === undefined || shop === shopOf(storeId)),
  );
};

/**
 * Takes the items of a response, and applies the customer's unsent changes to them, because another phone may
 * have changed the same line.
 */
export const rebaseItems =
  (dto: CartDTO, formerStores: CartDTO['stores'] = []) =>
  (state: ItemsState): ItemsState => {
    const fresh: ItemsState = {
      ...state,
      ...convertCartItems(dto),
      cartUuid: dto.cart.uuid,
      isComplete: true,
      unanswered: [],
    };
    return listEntries(getUnsentChanges(state)).reduce((changed, entry) => {
      const {packs, prevPacks} = entry;
      const moved = findMoved(dto, formerStores, entry);
      const line = {...entry, storeId: moved?.storeId ?? entry.storeId};
      const there = getServerItem(fresh, line)?.packs ?? 0;
      // The server already has this change, or an earlier one of the same series.
      const isOwn = findSent(state, entry).some(sent => sent.packs === there);
      const wanted = isOwn ? packs : Math.max(there + packs - prevPacks, 0);
      return safeSetLocalCartItem(line, wanted, entry.offerId)(changed);
    }, fresh);
  };
