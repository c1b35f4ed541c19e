/*
 * Keeps the list of pickup points for the last shipping address. The start, the `load` message and
 * a change of address all go through the function `load`, which numbers its requests. The number
 * travels in `extra` and comes back with the answer, where `loaded` compares it with the state's.
 */
import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getLastShippingAddress, makeWatchShipAddressEffect} from '@lmco/smodule-current-order';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import {msgs} from './messages';
import {PointStoresHttpSchema} from './server';
import type {State} from './state';
import {initialState} from './state';

const load = (state: State, env: Env): Update<State> => {
  const address = getLastShippingAddress(env);
  // Having no address is not a failure: the list is Ready and empty, and no request is sent.
  if (!address) return next({...state, type: 'Ready', stores: []});
  const request = state.request + 1;
  // The old stores go at once, so those of a former address aren't shown during loading. If
  // `state.request` was 1, this request is 2, and an answer that still carries 1 will be passed
  // over.
  return pair({type: 'Loading', stores: [], request}, [
    publicHttpApi.abort(env.id),
    publicHttpApi.get({
      path: Paths.Stores.storesByCategory({
        point: address,
        category: EShippingMethodKind.PICKUP,
        shippingMethod: EShippingMethodKind.PICKUP,
      }),
      schema: PointStoresHttpSchema,
      requestId: env.id,
      extra: request,
      invoker: {moduleId: env.id, resultMsg: msgs.loaded.type},
    }),
  ]);
};

export const init = (env: Env): Update<State> => {
  const [state, effects] = load(initialState, env);
  return pair(state, [effects, makeWatchShipAddressEffect({resultMsg: msgs.addressChanged.type})]);
};

export const update = makeUpdate<State, Msg, Env>({
  load: (state, _, env) => load(state, env),
  addressChanged: (state, _, env) => load(state, env),

  loaded: (state, response) => {
    // A refusal carries the number too, so a late one can't turn a newer load into Failed.
    const {extra: request} = response.ok ? response.success : response.error;
    if (request !== state.request) return next(state);
    const answer = readAnswer(response);
    if (!answer.ok) return next({...state, type: 'Failed'});
    // A store without the `pickupPoint` field is left out like one where it is false.
    const stores = answer.success.stores.filter(({pickupPoint}) => pickupPoint);
    return next({...state, type: 'Ready', stores});
  },

  goBack: state => pair(state, makeGoBackEffect()),
});
