import type {Effects, MessageOf} from '@lmco/core-runtime';
import {answerType, m, singleModule} from '@lmco/core-runtime';
import {makeWatchCartItemsEffect} from '@lmco/smodule-product-operations';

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

export const cartEffectMsgs = {
  /** The asking instance hears of every change of what lies in the cart. */
  subscribeToItemsChangedEvent: ({msgType}: {readonly msgType: string}): Effects =>
    makeWatchCartItemsEffect({resultMsg: answerType(msgType)}),
};
