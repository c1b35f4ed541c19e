import './handlers';
import {CartService} from '@lmco/cart-service';
import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {getLastShippingAddress, publicApi as publicOrderApi} from '@lmco/smodule-current-order';
import {makeCaptureMessageEffect} from '@lmco/smodule-monitoring';
import type {Flags, Msg, State} from './ids';
import {effectMsgs, entryPoint, msgs} from './ids';

const NO_ADDRESS_MESSAGE = 'Could not get shipAddress from either route or repository';

export const init = (env: Env<Flags>): Update<State> => {
  const address = env.flags.shipAddress ?? getLastShippingAddress(env);
  if (address) return next({type: 'ENABLED', address});
  return pair(
    {type: 'DISABLED'},
    CartService.isEnabled
      ? effectMsgs.subscribeToCart()
      : publicOrderApi.subscribeOrder(env.id, msgs.ORDER_UPDATE.type),
  );
};

/** Keeps the first address that is found. From then on, the screen itself follows the order. */
const findAddress = (state: State, _: undefined, env: Env<Flags>): Update<State> => {
  if (env.flags.shipAddress || state.type === 'ENABLED') return next(state);
  const address = getLastShippingAddress(env);
  return address
    ? next({type: 'ENABLED', address})
    : pair(state, makeCaptureMessageEffect({message: NO_ADDRESS_MESSAGE}));
};

export const update = makeUpdate<State, Msg, Env<Flags>>({
  CART_UPDATE: findAddress,
  ORDER_UPDATE: findAddress,
});

export const moduleDefinition = entryPoint.define({init, update});
