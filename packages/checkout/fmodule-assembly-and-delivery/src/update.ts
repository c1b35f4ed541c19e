import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {extraOf, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import type {AssemblyAndDeliveryFlags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {DeliveryServiceRateHttpSchema} from './server';
import type {State} from './state';
import {sumUp} from './state';

type ModalEnv = Env<AssemblyAndDeliveryFlags>;

/** Requests the rates that are still missing. */
const load = ({received}: Pick<State, 'received'>, env: ModalEnv): Effects =>
  env.flags.shipmentNumbers
    .filter(number => !received[number])
    .map(number =>
      publicHttpApi.get({
        path: Paths.checkout.ServiceRate(number),
        schema: DeliveryServiceRateHttpSchema,
        extra: number,
        invoker: {moduleId: env.id, resultMsg: msgs.RateReceived.type},
      }),
    );

export const init = (env: ModalEnv): Update<State> => {
  const state: State = {type: 'Loading', received: {}};
  return pair(state, load(state, env));
};

export const update = makeUpdate<State, Msg, ModalEnv>({
  RateReceived: (state, answer, {flags: {shipmentNumbers}}) => {
    const read = readAnswer(answer);
    if (!read.ok) return next({type: 'Error', received: state.received});
    const number = extraOf(answer);
    const received = {...state.received, [number]: read.success.serviceRate};
    const shipments = shipmentNumbers.flatMap(known => received[known] ?? []);
    return next(
      shipments.length < shipmentNumbers.length
        ? {type: state.type === 'Error' ? 'Error' : 'Loading', received}
        : {type: 'Ready', received, ...sumUp(shipments)},
    );
  },
  ReloadPressed: (state, _, env) =>
    state.type === 'Error'
      ? pair({type: 'Loading', received: state.received}, load(state, env))
      : next(state),
  CloseModal: state => pair(state, makeGoBackEffect()),
});
