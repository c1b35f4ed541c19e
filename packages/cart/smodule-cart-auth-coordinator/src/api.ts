import type {Effects, StateProvider} from '@lmco/core-runtime';
import {coordinator} from './ids';
import type {Msg, Proceed, ProceedCart} from './messages';
import {msgs} from './messages';

const send = (msg: Msg): Effects => [coordinator.start(), coordinator.send(msg)];

/** Leads from the cart to the checkout, by way of whatever is missing: a sign-in, a confirmed phone, the age. */
export const cartAuthCoordinatorPublicApi = {
  /** For shipments of the current order. */
  proceed: (data: Proceed): Effects => send(msgs.proceed(data)),
  /** For parts of the cart. */
  proceedCart: (data: ProceedCart): Effects => send(msgs.proceedCart(data)),
  /** For whoever began it and goes: no checkout opens any more. */
  leave: (moduleId: string): Effects => coordinator.send(msgs.leave({moduleId})),
  /** For the checkout's page, as soon as it shows the order for which it has waited. */
  takeOrder: (): Effects => coordinator.send(msgs.orderTaken()),
};

/** What has become of the order for which the checkout's page waits; nothing where it came without waiting. */
export const selectAwaitedOrder = (provider: StateProvider): 'awaited' | 'made' | undefined => {
  const {isPageAwaiting, isOrderMade} = coordinator.read(provider)?.data ?? {};
  if (isPageAwaiting) return 'awaited';
  return isOrderMade ? 'made' : undefined;
};
