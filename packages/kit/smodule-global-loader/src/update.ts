import type {Update} from '@lmco/core-runtime';
import {makeUpdate, next} from '@lmco/core-runtime';
import type {LoaderMsg} from './messages';

export type LoaderState = {
  readonly visible: boolean;
  /** Ids of the requesters that hold the loader. Each holds it once, however often it asks. */
  readonly holders: readonly string[];
  /** The holders whose own screen shows a loading state. */
  readonly quietHolders: readonly string[];
  /** What the customer has to do before this holder hides the loader. */
  readonly explanation?: {readonly holder: string; readonly text: string} | undefined;
  /** Ids of the sheets that ask the customer a question while the loader is held. */
  readonly questions: readonly string[];
};

const updateVisibility = (state: Omit<LoaderState, 'visible'>): Update<LoaderState> =>
  next({...state, visible: state.holders.length > 0 && state.questions.length === 0});

/** Whether every holder's own screen already shows all that the customer needs to know. */
export const isQuiet = ({holders, quietHolders, explanation}: LoaderState): boolean =>
  holders.length === quietHolders.length && !explanation;

type Handler = (state: LoaderState, requester: {readonly instanceModuleId: string}) => Update<LoaderState>;

const show: Handler = (state, {instanceModuleId: id}) =>
  state.holders.includes(id) ? next(state) : updateVisibility({...state, holders: [...state.holders, id]});

const hold: Handler = (state, {instanceModuleId: id}) =>
  state.holders.includes(id)
    ? next(state)
    : updateVisibility({
        ...state,
        holders: [...state.holders, id],
        quietHolders: [...state.quietHolders, id],
      });

const hide: Handler = (state, {instanceModuleId: id}) => {
  const isOther = (holder: string) => holder !== id;
  return state.holders.includes(id)
    ? updateVisibility({
        ...state,
        holders: state.holders.filter(isOther),
        quietHolders: state.quietHolders.filter(isOther),
        explanation: state.explanation?.holder === id ? undefined : state.explanation,
      })
    : next(state);
};

export const init = (): Update<LoaderState> =>
  updateVisibility({holders: [], quietHolders: [], questions: []});

export const update = makeUpdate<LoaderState, LoaderMsg>({
  show,
  hold,
  showSingle: show,
  hide,
  hideAll: hide,
  explain: (state, {instanceModuleId: holder, text}) =>
    next(state.holders.includes(holder) ? {...state, explanation: text ? {holder, text} : undefined} : state),
  hideForQuestion: (state, {instanceModuleId: id}) =>
    updateVisibility({...state, questions: [...state.questions, id]}),
  showAfterQuestion: (state, {instanceModuleId: id}) =>
    updateVisibility({...state, questions: state.questions.filter(question => question !== id)}),
});
