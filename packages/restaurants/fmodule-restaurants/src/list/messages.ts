import type {AppStateChange} from '@lmco/core-device';
import type {
  MessageOf,
  MissingTarget,
  RemoveSubscriber,
  Result,
  SpawnAnswer,
  Subscriber,
} from '@lmco/core-runtime';
import {ERROR_NOTIFY_SUBSCRIBER, m} from '@lmco/core-runtime';
import type * as z from '@lmco/core-schema';
import type {ShipAddress} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {
  Restaurant,
  RestaurantSelectionListResponseHttpSchema,
  RestaurantsListDTO,
  RestaurantsPopularProductsResponseHttpSchema,
  RestaurantsRatingResponseHttpSchema,
  RestaurantsSelectionTile,
} from '@lmco/utils-restaurants';
import type {FilterMsg} from '../filters';

type Answer<Schema extends {readonly shape: z.Schema<unknown>}> = HttpAnswer<z.infer<Schema['shape']>>;

/** Contains the IDs of the restaurants that it was requested for. */
export type PopularProductsAnswer = HttpAnswer<
  z.infer<(typeof RestaurantsPopularProductsResponseHttpSchema)['shape']>,
  readonly string[] | undefined
>;

export type RestaurantChoice = {
  readonly restaurant: Restaurant;
  readonly source: string;
  /** The pressed dish, which the screen of the restaurant opens. */
  readonly dishId?: string | number | undefined;
};

/** A row that has become visible. Its position is counted from 1. */
export type SeenRestaurant = {readonly item: Restaurant; readonly position: number | null};

export const msgs = m.messages({
  RESTAURANTS_LIST_LOAD_MORE: m.payload('void'),
  retryNextPage: m.payload('void'),
  RESTAURANTS_LIST_REFRESH: m.payload('void'),
  RESTAURANTS_LIST_RESTART: m.payload('void'),
  RESTAURANTS_LIST_FOCUS_STATE_CHANGED: m.payload<boolean>(),
  RESTAURANTS_LIST_CARD_PRESS: m.payload<Restaurant>(),
  dishPressed: m.payload<{readonly restaurant: Restaurant; readonly dishId: string | number}>(),
  CHANGED_FOCUS_STATE: m.payload<boolean>(),
  GO_BACK: m.payload('void'),
  left: m.payload('void'),

  RECEIVE_RESTAURANTS: m.payload<HttpAnswer<RestaurantsListDTO>>(),
  RECEIVE_RATING: m.payload<Answer<typeof RestaurantsRatingResponseHttpSchema>>(),
  RECEIVE_RESTAURANTS_SELECTION_LIST: m.payload<Answer<typeof RestaurantSelectionListResponseHttpSchema>>(),
  RECEIVE_POPULAR_PRODUCTS: m.payload<PopularProductsAnswer>(),

  SELECT_RESTAURANT: m.payload<RestaurantChoice>(),
  pausedRestaurantContinued: m.payload<{readonly extra: RestaurantChoice}>(),
  restaurantSelected: m.payload<Result<unknown, unknown>>(),
  restaurantsSeen: m.payload<readonly SeenRestaurant[]>(),
  selectionPressed: m.payload<RestaurantsSelectionTile>(),
  advertisingPressed: m.payload<string>(),
  carouselHintPlayed: m.payload('void'),
  addressPressed: m.payload('void'),
  referralPressed: m.payload('void'),

  ADD_SUBSCRIBER: m.payload<Subscriber>(),
  REMOVE_SUBSCRIBER: m.payload<RemoveSubscriber>(),
  [ERROR_NOTIFY_SUBSCRIBER]: m.payload<MissingTarget>(),

  orderedListSpawned: m.payload<SpawnAnswer>(),
  comboLunchSpawned: m.payload<SpawnAnswer>(),
  addressChanged: m.payload<ShipAddress | null>(),
  authChanged: m.payload<boolean>(),
  appStateChanged: m.payload<AppStateChange>(),
  internetChanged: m.payload<InternetStatus>(),
});
export type Msg = MessageOf<typeof msgs> | FilterMsg;

/** Messages that a list gets from other modules. */
export const EMsgType = {
  RESTART: msgs.RESTAURANTS_LIST_RESTART.type,
  REFRESH: msgs.RESTAURANTS_LIST_REFRESH.type,
  LOAD_MORE: msgs.RESTAURANTS_LIST_LOAD_MORE.type,
  RECEIVE_RESTAURANTS: msgs.RECEIVE_RESTAURANTS.type,
  RECEIVE_RATING: msgs.RECEIVE_RATING.type,
} as const;

export const loadMoreMsg = msgs.RESTAURANTS_LIST_LOAD_MORE();
export const refreshMsg = msgs.RESTAURANTS_LIST_REFRESH();
export const restartMsg = msgs.RESTAURANTS_LIST_RESTART();
export const goBackMsg = msgs.GO_BACK();
export const refresh = refreshMsg;
export const {
  RESTAURANTS_LIST_FOCUS_STATE_CHANGED: makeRestaurantsListFocusStateChangedMsg,
  RESTAURANTS_LIST_CARD_PRESS: makeRestaurantCardPressMsg,
  CHANGED_FOCUS_STATE: makeChangedFocusStateMsg,
  ADD_SUBSCRIBER: makeAddSubscriberMsg,
  REMOVE_SUBSCRIBER: makeRemoveSubscriberMsg,
  SELECT_RESTAURANT: makeSelectRestaurant,
} = msgs;
