import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {ELoyaltyIds} from '@lmco/core-utils';
import {endpoint, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeCloseScreenEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import type {Msg} from './ids';
import {lastOperations, msgs, OLVA_LOYALTY_OPERATIONS} from './ids';
import {OperationsHttpSchema} from './server';
import type {State} from './state';

const load = ({id}: Env): Update<State> =>
  pair(
    {type: 'LOADING'},
    publicHttpApi.get({
      path: endpoint`loyalties/${{loyaltyId: ELoyaltyIds.olvaLoyalty}}/operations`,
      schema: OperationsHttpSchema,
      requestId: id,
      replacesPrevious: true,
      invoker: {moduleId: id, resultMsg: msgs.operationsReceived.type},
    }),
  );

const openAll = (state: State): Update<State> =>
  pair(state, makeNavigateEffect({name: OLVA_LOYALTY_OPERATIONS}));

export const update = makeUpdate<State, Msg>({
  ALL_OPERATIONS_BUTTON_PRESSED: openAll,
  CONTENT_PRESSED: openAll,

  operationsReceived: (_, received) => {
    const answer = readAnswer(received);
    if (!answer.ok) return next({type: 'ERROR'});
    const {operations} = answer.success;
    return next(operations.length > 0 ? {type: 'LOADED', data: operations} : {type: 'EMPTY'});
  },
  retry: (_state, _, env) => load(env),
  close: (state, _, env) => pair(state, makeCloseScreenEffect(env, OLVA_LOYALTY_OPERATIONS)),
});

export const moduleDefinition = lastOperations.define({init: load, update});
