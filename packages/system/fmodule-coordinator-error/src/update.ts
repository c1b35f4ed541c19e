import type {Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import type {Msg} from './messages';
import {effectMsgs} from './messages';

export type State = {readonly isLoading: boolean};

export const init = (): Update<State> => next({isLoading: false});

export const update = makeUpdate<State, Msg>({
  startReload: (state, {coordinatorType}) =>
    state.isLoading ? next(state) : pair({isLoading: true}, effectMsgs.startCoordinator({coordinatorType})),
  reloadEnded: () => next({isLoading: false}),
});
