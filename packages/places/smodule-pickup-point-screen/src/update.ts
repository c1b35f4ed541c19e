import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getLastShippingAddress, makeWatchShipAddressEffect} from '@lmco/smodule-current-order';
import {endpoint, extraOf, publicHttpApi, readAnswer, withQuery} from '@lmco/smodule-http';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import {getPickupArea, NEAREST_CITY_ID} from '@lmco/smodule-pickup-city-select';
import type {Msg} from './messages';
import {msgs} from './messages';
import {PointStoresHttpSchema} from './server';
import type {State} from './state';
import {initialState} from './state';

const load = (state: State, env: Env): Update<State> => {
  const address = getLastShippingAddress(env);
  if (!address) return next({...state, type: 'Ready', stores: []});
  const request = state.request + 1;
  return pair({type: 'Loading', stores: [], request}, [
    publicHttpApi.abort(env.id),
    publicHttpApi.get({
      // Request all stores nearby. The list of a category contains only the nearest one of each retailer,
      // which may not be a pickup point.
      path: withQuery(endpoint`stores`, {
        lat: address.lat,
        lon: address.lon,
        shippingMethod: EShippingMethodKind.PICKUP,
        ...getPickupArea(NEAREST_CITY_ID),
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

export const update = makeUpdate<State, Msg>({
  load: (state, _, env) => load(state, env),
  addressChanged: (state, _, env) => load(state, env),

  loaded: (state, response) => {
    const request = extraOf(response);
    if (request !== state.request) return next(state);
    const answer = readAnswer(response);
    if (!answer.ok) return next({...state, type: 'Failed'});
    const stores = answer.success.stores.filter(({pickupPoint}) => pickupPoint);
    return next({...state, type: 'Ready', stores});
  },

  goBack: state => pair(state, makeGoBackEffect()),
});
