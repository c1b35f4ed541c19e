import type {Env, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, makeUpdate, multiModule, next, pair} from '@lmco/core-runtime';
import {EAddressSource} from '@lmco/smodule-analytics';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {Flags, State} from './state';
import {initialState, makeReadyStateFromInitial} from './state';

export const shortAddress = multiModule<Msg, State, Flags>('fmodule-short-address');

const finishLoading = msgs.FINISH_LOADING;

const init = ({flags, id}: Env<Flags>): Update<State> =>
  pair(initialState(flags), makeDispatchEffect<Msg>(finishLoading(), id));

const analyticsParams = {source: EAddressSource.shopSelection};

const update = makeUpdate<State, Msg, Env<Flags>>({
  '@fmodule-short-address/FINISH_LOADING': state => next(makeReadyStateFromInitial(state)),

  /** Opens the screen where the address can be changed. */
  '@fmodule-short-address/ADDRESS_PRESS': (state, _, {isAuthorized}) =>
    pair(
      state,
      isAuthorized
        ? makeNavigateEffect({name: 'ACCOUNT_ADDRESS_LIST_SCREEN', params: {analyticsParams}})
        : makeNavigateEffect({name: 'MapScreen', params: {showBackButton: true, analyticsParams}}),
    ),
});

export const moduleDefinition = shortAddress.define({init, update});
