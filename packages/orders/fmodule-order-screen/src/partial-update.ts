import type {Env, Update} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {OrderInfoState, OrderScreenFlags} from './state';

export type OrderEnv = Env<OrderScreenFlags>;

/** Answers the messages that are its own. */
export type PartialUpdate = (
  msg: Msg,
  state: OrderInfoState,
  env: OrderEnv,
) => Update<OrderInfoState> | undefined;
