import type {Update} from '@lmco/core-runtime';
import {makeUpdate, next} from '@lmco/core-runtime';
import type {LoaderMsg} from './messages';

export type LoaderState = {
  readonly visible: boolean;
  /** Each requester holds the loader once, however often it asks. */
  readonly holders: readonly string[];
  /** Those of them whose own page says that it is busy. */
  readonly quietHolders: readonly string[];
  /** Sheets that ask the customer something before it can go on. */
  readonly questions: readonly string[];
};

const settle = (state: Omit<LoaderState, 'visible'>): Update<LoaderState> =>
  next({...state, visible: state.holders.length > 0 && state.questions.length === 0});

/** Nobody needs another loader beside the one that turns on the page. */
export const isQuiet = ({holders, quietHolders}: LoaderState): boolean =>
  holders.length === quietHolders.length;

type Handler = (state: LoaderState, requester: {readonly instanceModuleId: string}) => Update<LoaderState>;

const show: Handler = (state, {instanceModuleId: id}) =>
  state.holders.includes(id) ? next(state) : settle({...state, holders: [...state.holders, id]});

const hold: Handler = (state, {instanceModuleId: id}) =>
  state.holders.includes(id)
    ? next(state)
    : settle({...state, holders: [...state.holders, id], quietHolders: [...state.quietHolders, id]});

const hide: Handler = (state, {instanceModuleId: id}) => {
  const isOther = (holder: string) => holder !== id;
  return state.holders.includes(id)
    ? settle({
        ...state,
        holders: state.holders.filter(isOther),
        quietHolders: state.quietHolders.filter(isOther),
      })
    : next(state);
};

export const init = (): Update<LoaderState> => settle({holders: [], quietHolders: [], questions: []});

export const update = makeUpdate<LoaderState, LoaderMsg>({
  show,
  hold,
  showSingle: show,
  hide,
  hideAll: hide,
  giveWay: (state, {instanceModuleId: id}) => settle({...state, questions: [...state.questions, id]}),
  comeBack: (state, {instanceModuleId: id}) =>
    settle({...state, questions: state.questions.filter(question => question !== id)}),
});
