import type {Invoker, MessageOf, MissingTarget} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {PaymentTool, SortedPaymentTools} from './server';
import type {PaymentsEvent, SaveResult, StateTypeInvoker} from './state';

export type Subscription = {readonly eventName: PaymentsEvent; readonly invoker: StateTypeInvoker};

export const msgs = m.messages({
  /** A checkout has opened or closed. */
  checkoutOpened: m.payload('void'),
  checkoutClosed: m.payload('void'),
  /** The tools were loaded for a checkout that won't open after all. */
  abandoned: m.payload('void'),
  /** A checkout is about to open, and waits for the tools of the current order. */
  awaited: m.payload('void'),
  refresh: m.payload('void'),
  SUBSCRIBE: m.payload<Subscription>(),
  UNSUBSCRIBE: m.payload<Subscription | MissingTarget>(),

  COMPLETE_SORTED_PAYMENT_ENTITIES_LOADING: m.payload<HttpAnswer<SortedPaymentTools>>(),
  SAVE_SELECTED_TOOL: m.payload<{
    readonly tool: PaymentTool;
    readonly orderNumber: string;
    readonly invoker: Invoker<SaveResult>;
  }>(),
  SAVE_TOOL_RECEIVED: m.payload<{readonly error?: unknown} | undefined>(),
  CHECKED_OPAY_AVAILABLE: m.payload<boolean>(),

  orderChanged: m.payload<unknown>(),
  payerChanged: m.payload<unknown>(),
  authChanged: m.payload<boolean>(),
  networkChanged: m.payload<InternetStatus>(),
});
export type Msg = MessageOf<typeof msgs>;

export const SAVE_TOOL_RECEIVED = msgs.SAVE_TOOL_RECEIVED.type;
export const CHECKED_OPAY_AVAILABLE = msgs.CHECKED_OPAY_AVAILABLE.type;

export const makeSaveSelectedToolMsg = (
  tool: PaymentTool,
  orderNumber: string,
  invoker: Invoker<SaveResult>,
) => msgs.SAVE_SELECTED_TOOL({tool, orderNumber, invoker});
export const makeSubscribeMsg = msgs.SUBSCRIBE;
export const makeUnsubscribeMsg = msgs.UNSUBSCRIBE;
