import type {Env, MessageOf, Update} from '@lmco/core-runtime';
import {defineModule, m, makeUpdate, next, pair} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {OLVA_LOYALTY_OPERATIONS} from '../operations/ids';
import type {Operation, OperationsAnswer} from '../operations/server';
import {OperationsSchema} from '../operations/server';

export const msgs = m.messages({
  operationsLoaded: m.payload<HttpAnswer<OperationsAnswer>>(),
  ALL_OPERATIONS_BUTTON_PRESSED: m.payload('void'),
  CONTENT_PRESSED: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

type State =
  | {readonly type: 'LOADING' | 'ERROR' | 'EMPTY'}
  | {readonly type: 'LOADED'; readonly data: readonly Operation[]};

export const selector = (state: State) => ({
  isLoading: state.type === 'LOADING',
  isError: state.type === 'ERROR',
  isEmpty: state.type === 'EMPTY',
  operations: state.type === 'LOADED' ? state.data : null,
});
export type Selected = ReturnType<typeof selector>;

const init = ({id}: Env): Update<State> =>
  pair(
    {type: 'LOADING'},
    publicHttpApi.get({
      path: Paths.loyalties.LoyaltyOperations(),
      schema: OperationsSchema,
      invoker: {moduleId: id, resultMsg: msgs.operationsLoaded.type},
    }),
  );

const openAll = (state: State): Update<State> =>
  pair(state, makeNavigateEffect({name: OLVA_LOYALTY_OPERATIONS}));

const update = makeUpdate<State, Msg>({
  operationsLoaded: (_, received) => {
    const answer = readAnswer(received);
    if (!answer.ok) return next({type: 'ERROR'});
    const {operations} = answer.success;
    return next(operations.length > 0 ? {type: 'LOADED', data: operations} : {type: 'EMPTY'});
  },
  ALL_OPERATIONS_BUTTON_PRESSED: openAll,
  CONTENT_PRESSED: openAll,
});

export const moduleDefinition = defineModule({id: 'olva-loyalty-last-operations', init, update});
