/*
 * Defines the messages of the module: presses in the views, and the HTTP answer, which can also be
 * an error.
 */
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ShippingPartnersAnswer} from './server';

export const msgs = m.messages({
  backPressed: m.payload('void'),
  retryPressed: m.payload('void'),
  orderTipsForPartnerPressed: m.payload<{readonly uuid: string}>(),
  shippingPartnersReceived: m.payload<HttpAnswer<ShippingPartnersAnswer>>(),
});
export type Msg = MessageOf<typeof msgs>;
