import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {FoundLosses, LossesAnswer, OfferDifference} from '@lmco/smodule-address-losses';
import type {MoveAnswer} from '@lmco/smodule-current-order';
import type {LocationAccess, PositionResult} from '@lmco/smodule-geolocation';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {StoreIdsNews} from '@lmco/smodule-stores';
import type {MapCamera} from '@lmco/utils-map';
import type {Direction} from './ids';
import type {AvailabilityAnswer, CheckedAddress, RestaurantsAnswer} from './order/server';
import type {PlacesHttpAnswer} from './places/server';

/** `type` is that of the message which asked. */
export type Geocoding = {readonly type: string; readonly request: number};

type Submit = {
  readonly isVoiceEnter: boolean;
  /** Who will come for their goods goes on to the shops where they can. */
  readonly isForPickup?: boolean;
};

export const msgs = m.messages({
  RECEIVE_IS_INTERNET_REACHABLE: m.payload<InternetStatus>(),

  OPEN_SUGGESTIONS: m.payload('void'),
  CLOSE_SUGGESTIONS: m.payload('void'),
  CHANGE_TEXT: m.payload<string>(),
  /** The customer goes on with the other end of the way. */
  CHANGE_DIRECTION: m.payload<Direction>(),
  RECEIVE_SUGGESTIONS:
    m.payload<HttpAnswer<PlacesHttpAnswer, {readonly query: string; readonly request: number}>>(),
  CHOOSE_SUGGESTION: m.payload<{readonly id: string}>(),

  MAP_MOVED: m.payload<MapCamera>(),
  RECEIVE_GEOCODING: m.payload<HttpAnswer<PlacesHttpAnswer, Geocoding>>(),
  /** Asks again what didn't come. */
  RETRY: m.payload('void'),

  FIND_ME: m.payload('void'),
  RECEIVE_ACCESS: m.payload<LocationAccess>(),
  RECEIVE_POSITION: m.payload<PositionResult>(),
  /** The position at the start, which nobody is asked for. */
  RECEIVE_KNOWN_POSITION: m.payload<PositionResult>(),

  ADDRESS_AVAILABLE_RESTAURANTS_RECEIVED: m.payload<HttpAnswer<RestaurantsAnswer>>(),
  ON_CHECK_DELIVERY_AVAILABILITY: m.payload<HttpAnswer<AvailabilityAnswer, CheckedAddress>>(),
  ON_CHECK_LOSSES: m.payload<HttpAnswer<readonly OfferDifference[], CheckedAddress>>(),

  RECEIVE_CART_LOSSES: m.payload<FoundLosses>(),
  /** The stores of a place are known, or can't be. */
  RECEIVE_STORE_IDS: m.payload<StoreIdsNews>(),

  SUBMIT: m.payload<Submit>(),
  RECEIVE_LOSSES_ANSWER: m.payload<LossesAnswer>(),
  RECEIVE_MOVED: m.payload<MoveAnswer>(),
  /** The page closes without an address. */
  GO_BACK: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const MsgType = {
  RECEIVE_SUGGESTIONS: msgs.RECEIVE_SUGGESTIONS.type,
  FIND_ME: msgs.FIND_ME.type,
  RECEIVE_IS_INTERNET_REACHABLE: msgs.RECEIVE_IS_INTERNET_REACHABLE.type,
} as const;

export const makeSubmitMsg = (submit: Submit) => msgs.SUBMIT(submit);
