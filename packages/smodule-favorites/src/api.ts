import type {Effects, MessageOf} from '@lmco/core-runtime';
import {m, none, singleModule} from '@lmco/core-runtime';

export type FavoritesTab = 'liked' | 'purchased' | 'wishlist';

/** Picks what belongs to a tab of the favourites screen. */
export const getValueByTab = <T>(tab: FavoritesTab, values: Readonly<Record<FavoritesTab, T>>): T =>
  values[tab];

const msgs = m.messages({
  addSubscribe: m.payload<{readonly targetModuleId: string; readonly resultMsg: string}>(),
});

// Awaits its feature: smodule-favorites itself, which knows what the customer likes. Until it runs nothing changes
// there.
const favorites = singleModule<MessageOf<typeof msgs>, unknown>('favorites', 'smodule');
export const instanceModuleId = favorites.id;

export const publicFavoritesApi = {
  addSubscriptions: (subscriber: {readonly targetModuleId: string; readonly resultMsg: string}) =>
    favorites.send(msgs.addSubscribe(subscriber)),
};

// Awaits its feature: smodule-product-operations. Until then no item of the cart changes.
export const cartEffectMsgs = {
  subscribeToItemsChangedEvent: (_request: {readonly msgType: string}): Effects => none(),
};
