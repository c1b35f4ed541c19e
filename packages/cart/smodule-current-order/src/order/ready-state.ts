import type {CurrentOrder, State} from '../state';
import {replaceOrder} from './apply-order';
import {copyState} from './entities';
import type {OrderMeta} from './server';

/** Returns the state after the server has returned an order, for code that creates such a state itself. */
export const makeCurrentOrderReadyState = (
  state: State,
  order: CurrentOrder,
  isAuthorized: boolean,
  meta?: Partial<OrderMeta>,
): State => {
  const draft = copyState(state);
  replaceOrder(draft, order, isAuthorized);
  draft.data.orderChanged = meta?.orderChanged ?? draft.data.orderChanged;
  return draft;
};
