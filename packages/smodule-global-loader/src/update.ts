/*
 * Keeps the list of those who hold the loader and derives its visibility from it. Whatever alters
 * the list goes through `held`, so `visible` can't drift from `holders`.
 */
import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next} from '@lmco/core-runtime';
import type {LoaderMsg} from './messages';

export type LoaderState = {
  readonly visible: boolean;
  /** Each requester holds the loader once, however often it asks. */
  readonly holders: readonly string[];
};

const held = (holders: readonly string[]): Update<LoaderState> =>
  next({visible: holders.length > 0, holders});

type Handler = (state: LoaderState, requester: {readonly instanceModuleId: string}) => Update<LoaderState>;

const show: Handler = (state, {instanceModuleId: id}) =>
  state.holders.includes(id) ? next(state) : held([...state.holders, id]);

/**
 * Takes away only the requester's own hold: with holders a and b, a request from a leaves [b], and
 * the loader stays visible.
 */
const hide: Handler = (state, {instanceModuleId: id}) =>
  state.holders.includes(id) ? held(state.holders.filter(holder => holder !== id)) : next(state);

export const init = (): Update<LoaderState> => held([]);

export const update = makeUpdate<LoaderState, LoaderMsg, Env>({
  show,
  showSingle: show,
  hide,
  hideAll: hide,
});
