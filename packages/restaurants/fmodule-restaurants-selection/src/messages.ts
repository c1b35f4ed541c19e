import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type * as z from '@lmco/core-schema';
import type {ShipAddress} from '@lmco/core-utils';
import type {RestaurantChoice} from '@lmco/fmodule-restaurants';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {
  RestaurantSelectionResponseHttpSchema,
  RestaurantsListDTO,
  RestaurantsRatingResponseHttpSchema,
} from '@lmco/utils-restaurants';

type Answer<Schema extends {readonly shape: z.Schema<unknown>}> = HttpAnswer<z.infer<Schema['shape']>>;

export type ListAnswer = HttpAnswer<RestaurantsListDTO>;
export type SelectionAnswer = Answer<typeof RestaurantSelectionResponseHttpSchema>;

export const msgs = m.messages({
  REFRESH: m.payload('void'),
  RESTART: m.payload('void'),
  LOAD_MORE: m.payload('void'),
  GO_BACK: m.payload('void'),
  /** The selection has nothing to show, so the list of all restaurants opens. */
  OPEN_ALL_RESTAURANTS: m.payload('void'),
  FOCUS_CHANGED: m.payload<boolean>(),

  RECEIVE_RESTAURANTS: m.payload<ListAnswer>(),
  RECEIVE_RESTAURANTS_SELECTION: m.payload<SelectionAnswer>(),
  RECEIVE_RATING: m.payload<Answer<typeof RestaurantsRatingResponseHttpSchema>>(),

  /** Contains the ID of the restaurant. */
  RESTAURANT_PRESSED: m.payload<string>(),
  PAUSED_RESTAURANT_CONTINUED: m.payload<{readonly extra?: RestaurantChoice}>(),
  RESTAURANT_OPENED: m.payload<Result<unknown, unknown>>(),
  /** IDs of the cards that are visible. */
  RESTAURANTS_SEEN: m.payload<readonly string[]>(),
  /** Opens a link of the description. */
  OPEN_TERMS: m.payload<string>(),

  STORE_CHANGED: m.payload<unknown>(),
  ADDRESS_CHANGED: m.payload<ShipAddress | null>(),
  APP_STATE_CHANGED: m.payload<AppStateChange>(),
  INTERNET_CHANGED: m.payload<InternetStatus>(),
});
export type Msg = MessageOf<typeof msgs>;

export const refresh = msgs.REFRESH();
