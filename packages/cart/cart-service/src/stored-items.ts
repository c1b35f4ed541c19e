import type {AnswerType, Effects} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {StoredText} from '@lmco/core-storage';
import {createKey, makeDeleteItemEffect, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {getUnsentChanges, listEntries, listLines} from './item-changes';
import type {ItemsState} from './items';
import {
  getLocalItem,
  getServerItem,
  makeItemsState,
  optionsKey,
  safeSetLocalCartItem,
  safeSetServerCartItem,
  selectorOf,
} from './items';

export const ITEMS_KEY = createKey('cart-service/items');

const OptionsSchema = z.array(z.object({optionGroupId: z.string(), productSku: z.string()}));

const StoredSchema = z.object({
  /** The cart in which they are; null when nobody knew yet what was in it. */
  cartUuid: z.nullable(z.string()),
  unanswered: z.array(
    z.object({
      storeId: z.string(),
      retailerSku: z.string(),
      options: OptionsSchema,
      offerId: z.number(),
      packs: z.number(),
    }),
  ),
  lines: z.array(
    z.object({
      storeId: z.string(),
      retailerSku: z.string(),
      selectedOptions: OptionsSchema,
      offerId: z.number(),
      uuid: z.string(),
      packs: z.number(),
      /** What the service had of it. */
      serverPacks: z.number(),
    }),
  ),
});

export const getStoredItemsFx = (resultMsgType: AnswerType<StoredText>): Effects =>
  makeGetItemEffect({key: ITEMS_KEY, resultMsgType});

/** What the service has, as far as it is known here: the same text for the same goods. */
export const describeServerItems = ({serverCartItemsState}: ItemsState): string =>
  listLines(serverCartItemsState)
    .map(({storeId, retailerSku, selectedOptions, packs}) =>
      [storeId, retailerSku, optionsKey(selectedOptions), packs].join(' '),
    )
    .sort()
    .join();

/**
 * Keeps the goods on the device: cards show them with the next start at once, and what the service may not have yet
 * outlives the app.
 */
export const persistItemsFx = (state: ItemsState): Effects => {
  const atServer = listLines(state.serverCartItemsState);
  const lines = [
    ...atServer.map(item => ({
      ...item,
      packs: getLocalItem(state, selectorOf(item))?.packs ?? 0,
      serverPacks: item.packs,
    })),
    ...listLines(state.localCartItemsState)
      .filter(item => !getServerItem(state, selectorOf(item)))
      .map(item => ({...item, serverPacks: 0, uuid: ''})),
  ];
  const {cartUuid, unanswered} = state;
  return lines.length + unanswered.length > 0
    ? makeSetItemEffect({key: ITEMS_KEY, item: JSON.stringify({cartUuid, unanswered, lines})})
    : makeDeleteItemEffect({key: ITEMS_KEY});
};

/** What another version of the app has left, or somebody's hand has spoilt, counts as nothing. */
export const readStoredItems = (text: string | null): ItemsState | undefined => {
  const stored = z.readJSON(StoredSchema, text);
  if (!stored) return undefined;
  const {cartUuid, unanswered, lines} = stored;
  const state = lines.reduce<ItemsState>(
    (items, {packs, serverPacks, ...line}) =>
      safeSetServerCartItem({...line, packs: serverPacks})(
        safeSetLocalCartItem(selectorOf(line), packs, line.offerId)(items),
      ),
    {...makeItemsState(), cartUuid, unanswered},
  );
  return {...state, isItemsDirty: listEntries(getUnsentChanges(state)).length > 0};
};
