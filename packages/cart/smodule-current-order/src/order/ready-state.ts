import type {CurrentOrder, State} from '../state';
import {copyState} from './entities';
import type {OrderMeta} from './server';
import {replaceOrder} from './taking';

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
