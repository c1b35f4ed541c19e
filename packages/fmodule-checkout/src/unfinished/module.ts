/*
 * At the start, looks for a payment that was begun and not seen through, and brings the customer
 * back to the checkout if it went through. `init` reads the stored record, `storedRead` decides
 * whether to ask the server about its order, and `orderReceived` compares the answer with the
 * record. The state stays null, since the record travels with the request as `extra`.
 */
import type {Env, MessageOf, Update} from '@lmco/core-runtime';
import {m, makeUpdate, next, none, pair, parseJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {StoredText} from '@lmco/core-storage';
import {makeGetItemEffect} from '@lmco/core-storage';
import type {CurrentOrderAnswer} from '@lmco/smodule-current-order';
import {OrderHttpSchema} from '@lmco/smodule-current-order';
import type {HttpAnswer} from '@lmco/smodule-http';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {findRoute, makeNavigateEffect} from '@lmco/smodule-navigation';
import {FAST_CHECKOUT_SCREEN} from '../checkout/ids';
import {unfinishedPayment} from './ids';
import type {UnfinishedPayment} from './stored';
import {forgetPayment, UNFINISHED_PAYMENT_KEY, UnfinishedPaymentSchema} from './stored';

export const msgs = m.messages({
  storedRead: m.payload<StoredText>(),
  orderReceived: m.payload<HttpAnswer<CurrentOrderAnswer, UnfinishedPayment>>(),
});
export type Msg = MessageOf<typeof msgs>;
export type State = null;

/** Later than this nobody remembers what they were ordering. */
const WORTH_ASKING_MS = 60 * 60_000;

export const init = (): Update<State> =>
  pair(null, makeGetItemEffect({key: UNFINISHED_PAYMENT_KEY, resultMsgType: msgs.storedRead.type}));

export const update = makeUpdate<State, Msg, Env>({
  storedRead: (state, {item}, env) => {
    if (!item) return next(state);
    const json = parseJSON(item);
    // Broken JSON and a record of another shape both end as undefined, and so get deleted below.
    const payment = json.ok ? z.safeParse(UnfinishedPaymentSchema, json.success).data : undefined;
    // A payment begun 59 minutes ago is asked about; at exactly 60 minutes, or without
    // authorisation, it is forgotten.
    const isWorthAsking =
      payment !== undefined && env.isAuthorized && env.currentTime - payment.begunAt < WORTH_ASKING_MS;
    return pair(
      state,
      isWorthAsking
        ? publicHttpApi.get({
            path: Paths.Order(payment.orderNumber),
            schema: OrderHttpSchema,
            extra: payment,
            invoker: {moduleId: env.id, resultMsg: msgs.orderReceived.type},
          })
        : forgetPayment(),
    );
  },

  /** What is paid becomes an order without another press. All else waits in the cart, as it was. */
  orderReceived: (state, answer, env) => {
    const read = readAnswer(answer);
    // Without a connection the next start asks again.
    if (!answer.ok || !read.ok) return next(state);
    // The stored record comes back with the answer, so nothing has to be kept between the two
    // messages.
    const {storeId, toolId} = answer.success.extra;
    const {state: place, payment, paymentTool} = read.success.order;
    // The same conditions as `isPaid` in stored.ts, so the two have to change together. Another
    // tool chosen since then means no.
    const isPaid = place === 'cart' && !payment?.isFinalizationNeeded && paymentTool?.id === toolId;
    // A checkout that is already open is left alone.
    const isCheckoutOpen = findRoute(env.navigationRootState, 'CheckoutStack') !== undefined;
    // The record goes whether the payment went through or not: once the order could be read, the
    // next start has nothing to ask.
    return pair(state, [
      forgetPayment(),
      isPaid && !isCheckoutOpen
        ? makeNavigateEffect({name: FAST_CHECKOUT_SCREEN, params: {storeId, isNavigateFromBnplWebView: true}})
        : none(),
    ]);
  },
});

export const moduleDefinition = unfinishedPayment.define({init, update});
