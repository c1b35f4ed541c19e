import type {MessageOf, RemoveSubscriber, Subscriber} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {ShipAddress} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {ShelvesAnswer} from './server';
import type {Shelf} from './shelves';

export type OpenedShelf = {
  readonly code: string;
  /** How the customer opened the list of stores, for example "from_shelf". */
  readonly sourceToFilteredScreen: string;
  /** The pressed button, for example "show_all_button" or "arrow_button". */
  readonly showAllClickedSource?: string;
};

export type ShowAllClicked = {readonly source: string; readonly shelfCode: string};

/** A store that has become visible. */
export type StoreRender = {
  readonly shelfCode: string;
  readonly storeId: number | string;
  readonly position: number;
};

export type ShelfView = Pick<Shelf, 'code' | 'title' | 'uiType'> & {readonly position?: number};

export type PromoBlockClick = {readonly id: number | string; readonly title?: string; readonly link?: string};

export const msgs = m.messages({
  CACHE_LOADED: m.payload<StoredText>(),
  ORDER_ADDRESS_CHANGED: m.payload<ShipAddress | null>(),
  SHOW_ADDRESS: m.payload<{readonly shippingAddress: ShipAddress}>(),
  AUTH_CHANGED: m.payload<boolean>(),
  INTERNET_CHANGED: m.payload<InternetStatus>(),
  FORCE_REFRESH: m.payload('void'),
  REFRESH_IF_REQUIRED: m.payload('void'),
  /** Contains the ID of its request. */
  FINISH_LOADING: m.payload<HttpAnswer<ShelvesAnswer, string>>(),
  SUBSCRIBE: m.payload<Subscriber>(),
  REMOVE_SUBSCRIBER: m.payload<RemoveSubscriber>(),
  OPEN_JOB_OR_SHELF: m.payload<OpenedShelf>(),
  TRACK_SHOW_ALL_CLICKED_EFFECT: m.payload<ShowAllClicked>(),
  TRACK_PAGE_SHELF_VIEWED_EFFECT: m.payload<ShelfView>(),
  TRACK_SHOP_RENDER_IN_SHELVES_EFFECT: m.payload<StoreRender>(),
  TRACK_PROMO_BLOCK_CLICKED_EFFECT: m.payload<PromoBlockClick>(),
});
export type Msg = MessageOf<typeof msgs>;

export const FINISH_LOADING = msgs.FINISH_LOADING.type;

export const trackingMsgs = [
  msgs.TRACK_SHOW_ALL_CLICKED_EFFECT,
  msgs.TRACK_PAGE_SHELF_VIEWED_EFFECT,
  msgs.TRACK_SHOP_RENDER_IN_SHELVES_EFFECT,
  msgs.TRACK_PROMO_BLOCK_CLICKED_EFFECT,
] as const;
