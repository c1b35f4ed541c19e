import type {Effects, Env, MessageOf} from '@lmco/core-runtime';
import {answerType, m, none, singleModule} from '@lmco/core-runtime';
import {makeWatchCartItemsEffect} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';

export type FavoritesTab = 'liked' | 'purchased' | 'wishlist';

/** Picks what belongs to a tab of the favourites screen. */
export const getValueByTab = <T>(tab: FavoritesTab, values: Readonly<Record<FavoritesTab, T>>): T =>
  values[tab];

const msgs = m.messages({
  addSubscribe: m.payload<{readonly targetModuleId: string; readonly resultMsg: string}>(),
});

export type PublicState = {
  /** By the products' codes; one that isn't there has no mark yet. */
  readonly items: Readonly<Record<string, boolean | undefined>>;
};

// Awaits its feature: smodule-favorites itself, which knows what the customer likes. Until it runs nothing changes
// there.
const favorites = singleModule<MessageOf<typeof msgs>, PublicState>('favorites', 'smodule');
export const instanceModuleId = favorites.id;

const NO_MARKS: PublicState['items'] = {};

export const getFavoritesFromEnv = (env: Pick<Env, 'state'>): PublicState['items'] =>
  favorites.read(env)?.items ?? NO_MARKS;

export const publicFavoritesApi = {
  addSubscriptions: (subscriber: {readonly targetModuleId: string; readonly resultMsg: string}) =>
    favorites.send(msgs.addSubscribe(subscriber)),
  // Awaits its feature: smodule-favorites itself. Until then no card has a heart to press.
  toggleFavorites: (_product: Product, _analyticsParams: Readonly<Record<string, unknown>>): Effects =>
    none(),
};

export const cartEffectMsgs = {
  /** The asking instance hears of every change of what lies in the cart. */
  subscribeToItemsChangedEvent: ({msgType}: {readonly msgType: string}): Effects =>
    makeWatchCartItemsEffect({resultMsg: answerType(msgType)}),
};
