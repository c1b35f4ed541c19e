import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {StoresResult} from '@lmco/smodule-stores';
import type {PaymentSchedule} from './server';
import type {Subscriber} from './state';

const table = m.messages(
  {
    MAKE_BNPL_OFFER_PRESSED: m.payload<{readonly productSku: string}>(),
    HANDLE_PAYMENT_SCHEDULE_RESPONSE: m.payload<HttpAnswer<PaymentSchedule>>(),
    STORES_RECEIVED: m.payload<StoresResult>(),
    ADD_SUBSCRIBER_TO_PRODUCT_CARD_BNPL_OFFER_ANALYTICS_PARAMS: m.payload<Subscriber>(),
  },
  '@fmodule-payment-schedule',
);
export type Msg = MessageOf<typeof table>;

export const msgs = {
  makeBNPLOfferPressed: table.MAKE_BNPL_OFFER_PRESSED,
  storesReceived: table.STORES_RECEIVED,
  handlePaymentScheduleResponse: table.HANDLE_PAYMENT_SCHEDULE_RESPONSE,
  addSubscriberToProductCardBnplOfferAnalyticsParams:
    table.ADD_SUBSCRIBER_TO_PRODUCT_CARD_BNPL_OFFER_ANALYTICS_PARAMS,
};
