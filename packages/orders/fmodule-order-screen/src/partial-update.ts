import type {Env, Update} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {OrderInfoState, OrderScreenFlags} from './state';

export type OrderEnv = Env<OrderScreenFlags>;

/** Handles its own messages, and returns `undefined` for all others. */
export type PartialUpdate = (
  msg: Msg,
  state: OrderInfoState,
  env: OrderEnv,
) => Update<OrderInfoState> | undefined;
