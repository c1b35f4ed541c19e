import type {Invoker, MessageOf, Subscriber} from '@lmco/core-runtime';
import {lateModule, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {LoyaltiesAnswer, LoyaltyAnswer, RetailerLoyalty} from './server';
import type {CardOfferer, EventKey, RetailerLoyaltiesState} from './state';

/** A card is added by its number, or by the phone number that the retailer knows. */
export type AddCardPayload = {
  readonly loyaltySlug: string;
  readonly cardNumber?: string;
  readonly phone?: string;
};
export type RemoveCardPayload = {readonly loyaltySlug: string};

/** The customer's current status in the programme. If there is an error, nothing has changed. */
export type CardResult = {
  readonly loyalty: RetailerLoyalty | null;
  readonly error?: {readonly humanMessage: string | null};
};

type CardRequest<Payload> = {
  readonly payload: Payload;
  readonly invoker?: Invoker<CardResult> | undefined;
};
/** Returned together with the response, so that a failure can be assigned to its card. */
export type CardRequestInfo = {
  readonly loyaltySlug: string;
  readonly invoker: Invoker<CardResult> | undefined;
};

export const msgs = m.messages({
  REFETCH_LOYALTIES: m.payload<{readonly invoker?: Invoker<undefined> | undefined}>(),
  ADD_RETAILER_CARD: m.payload<CardRequest<AddCardPayload>>(),
  REMOVE_RETAILER_CARD: m.payload<CardRequest<RemoveCardPayload>>(),
  cardOffered: m.payload<{readonly loyaltySlug: string; readonly by: CardOfferer}>(),
  SUBSCRIBE_TO_EVENT: m.payload<{readonly invoker: Subscriber; readonly key: EventKey}>(),
  UNSUBSCRIBE_FROM_EVENT: m.payload<{readonly moduleId: string; readonly key: EventKey}>(),
  UPDATE_AUTHORIZATION_STATUS: m.payload<boolean>(),
  FETCH_LOYALTIES_RESPONSE: m.payload<HttpAnswer<LoyaltiesAnswer>>(),
  ADD_RETAILER_CARD_RESPONSE: m.payload<HttpAnswer<LoyaltyAnswer, CardRequestInfo>>(),
  REMOVE_RETAILER_CARD_RESPONSE: m.payload<HttpAnswer<LoyaltyAnswer, CardRequestInfo>>(),
});
export type Msg = MessageOf<typeof msgs>;

/** The loyalty programmes of retailers, and the cards that the customer has added. */
export const retailerLoyalties = lateModule<Msg, RetailerLoyaltiesState>('retailer-loyalties', 'smodule');
