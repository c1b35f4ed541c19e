import type {CurrentOrder, State} from '../state';
import {copyState} from './entities';
import type {OrderMeta} from './server';
import {takeOrder} from './taking';

/** The state once the service has told of an order, for those who put one together themselves. */
export const makeCurrentOrderReadyState = (
  state: State,
  order: CurrentOrder,
  isAuthorized: boolean,
  meta?: Partial<OrderMeta>,
): State => {
  const draft = copyState(state);
  takeOrder(draft, order, isAuthorized);
  draft.data.orderChanged = meta?.orderChanged ?? draft.data.orderChanged;
  return draft;
};
