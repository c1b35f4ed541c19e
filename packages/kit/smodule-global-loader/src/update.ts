import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next} from '@lmco/core-runtime';
import type {LoaderMsg} from './messages';

export type LoaderState = {
  readonly visible: boolean;
  /** Each requester holds the loader once, however often it asks. */
  readonly holders: readonly string[];
  /** Those of them whose own page says that it is busy. */
  readonly quietHolders: readonly string[];
};

const held = (holders: readonly string[], quietHolders: readonly string[] = []): Update<LoaderState> =>
  next({visible: holders.length > 0, holders, quietHolders});

/** Nobody needs another loader beside the one that turns on the page. */
export const isQuiet = ({holders, quietHolders}: LoaderState): boolean =>
  holders.length === quietHolders.length;

type Handler = (state: LoaderState, requester: {readonly instanceModuleId: string}) => Update<LoaderState>;

const show: Handler = (state, {instanceModuleId: id}) =>
  state.holders.includes(id) ? next(state) : held([...state.holders, id], state.quietHolders);

const hold: Handler = (state, {instanceModuleId: id}) =>
  state.holders.includes(id) ? next(state) : held([...state.holders, id], [...state.quietHolders, id]);

const hide: Handler = (state, {instanceModuleId: id}) => {
  const isOther = (holder: string) => holder !== id;
  return state.holders.includes(id)
    ? held(state.holders.filter(isOther), state.quietHolders.filter(isOther))
    : next(state);
};

export const init = (): Update<LoaderState> => held([]);

export const update = makeUpdate<LoaderState, LoaderMsg, Env>({
  show,
  hold,
  showSingle: show,
  hide,
  hideAll: hide,
});
