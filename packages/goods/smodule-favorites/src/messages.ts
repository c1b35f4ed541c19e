import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf, MissingTarget} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {Product} from '@lmco/smodule-products';
import type {MarksAnswer, SharedWishlistPage} from './server';
import type {SharedWishlistLink, ViewerCoords} from './shared-wishlist';
import type {ListMembership, Subscription} from './state';

/**
 * What is needed to like a product. If no store sells the product at the moment, nothing else is known about
 * it.
 */
export type Likeable = Pick<Product, 'sku' | 'id' | 'storeId' | 'isAdult' | 'requirements'>;

export type LikeToggle = {
  readonly product: Likeable;
  readonly analyticParams?: Readonly<Record<string, unknown>> | undefined;
  readonly badgeAnalytics?: unknown;
  /** Is notified that the like has changed. */
  readonly invoker?: {readonly moduleId: string; readonly resultMsg: string} | undefined;
  /** Don't offer to choose the list in which the product is saved. */
  readonly isSkipWishlistModal?: boolean | undefined;
  /** What the pressed heart has shown, if that doesn't come from the state of this module. */
  readonly isLiked?: boolean | undefined;
};

export const msgs = m.messages({
  toggleFavorite: m.payload<LikeToggle>(),
  ageConfirmed: m.payload<{readonly extra: LikeToggle}>(),
  /** Adds a product to one of the lists, or removes it. */
  place: m.payload<ListMembership>(),
  makeDeleteToFavorites: m.payload<{readonly sku: string}>(),
  refreshMsg: m.payload('void'),
  makeAddSubscribe: m.payload<Subscription>(),
  ERROR_NOTIFY_SUBSCRIBER: m.payload<MissingTarget>(),
  signInPressed: m.payload('void'),
  chooseListPressed: m.payload<Likeable>(),

  storedDataReceived: m.payload<StoredText>(),
  authChanged: m.payload<boolean>(),
  appStateChanged: m.payload<AppStateChange>(),
  networkChanged: m.payload<InternetStatus>(),
  marksReceived: m.payload<HttpAnswer<MarksAnswer>>(),
  changeResponseReceived: m.payload<HttpAnswer<unknown, ListMembership>>(),
  retryFailed: m.payload('void'),

  makeShowSharedWishlistMsg: m.payload<SharedWishlistLink>(),
  SHARED_WISHLIST_ADDRESS_CHANGED: m.payload<ViewerCoords>(),
  SHARED_WISHLIST_REFRESH: m.payload('void'),
  SHARED_WISHLIST_LOAD_MORE: m.payload('void'),
  SHARED_WISHLIST_RESPONSE: m.payload<HttpAnswer<SharedWishlistPage>>(),
});
export type Msg = MessageOf<typeof msgs>;
