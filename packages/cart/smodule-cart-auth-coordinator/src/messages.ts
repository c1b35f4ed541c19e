import type {AnswerType, MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {TermsAnswer} from '@lmco/smodule-delivery-terms';
import type {ProceedInvoker} from './state';

type WithInvoker = {readonly invoker?: ProceedInvoker | undefined};
/** The shipments of the order, by their numbers. */
export type Proceed = WithInvoker & {readonly shipmentIds: readonly string[]};
/** The parts of the cart. */
export type ProceedCart = WithInvoker & {
  readonly clusterIds: readonly string[];
  /** SKUs of the products that the customer sees there. If the order lacks one of them, no checkout opens. */
  readonly goods?: readonly string[] | undefined;
};

export type SyncResult =
  {readonly ok: true} | {readonly ok: false; readonly error: unknown; readonly hasTooFewGoods?: boolean};

type PaymentsChange = {readonly prevType: string; readonly nextType: string};

export const msgs = m.messages({
  authChanged: m.payload<boolean>(),
  proceed: m.payload<Proceed>(),
  proceedCart: m.payload<ProceedCart>(),
  /** The module that started the checkout has ended, so nothing waits for it. */
  callerEnded: m.payload<{readonly moduleId: string}>(),
  continue: m.payload('void'),
  backgroundTaskCreated: m.payload<{readonly taskId: string | null}>(),
  currentOrderSyncEnd: m.payload<SyncResult>(),
  /** The customer's profile has loaded, or can't be loaded. */
  userInfoSyncEnd: m.payload<unknown>(),
  deliveryTermsSyncEnd: m.payload<TermsAnswer>(),
  paymentToolsStateTypeChanged: m.payload<PaymentsChange>(),
  paymentToolsLoaded: m.payload('void'),
  ageConfirmed: m.payload('void'),
  /** Used if the checkout screen opens before its order exists. */
  openEarlyCheckout: m.payload<{readonly storeId: number}>(),
  /** The screen that waited for the order shows it. */
  orderShown: m.payload('void'),
  /** The restaurant takes no orders, and the customer looks for another one. */
  tapRestaurants: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const effectMsgs = e.effects(
  {
    syncOrder: e.payload<{readonly resultMsg: AnswerType<SyncResult>}>(),
    checkout: e.payload<{readonly clustersIds: readonly string[]}>(),
  },
  'smodule-cart-auth-coordinator/effects',
);
