import type {Env, MessageOf, Result, Update} from '@lmco/core-runtime';
import {defineModule, m, makeUpdate, next, pair} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import type {OperationsAnswer} from './server';
import {OperationsSchema} from './server';

export const msgs = m.messages({
  operationsLoaded: m.payload<HttpAnswer<OperationsAnswer>>(),
  tapRetry: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/** There is no answer while the operations load. */
export type State = {readonly answer?: Result<OperationsAnswer, Error>};

const load = ({id}: Env): Update<State> =>
  pair(
    {},
    publicHttpApi.get({
      path: Paths.loyalties.LoyaltyOperations(),
      schema: OperationsSchema,
      replacesPrevious: true,
      invoker: {moduleId: id, resultMsg: msgs.operationsLoaded.type},
    }),
  );

const update = makeUpdate<State, Msg>({
  operationsLoaded: (_, answer) => next({answer: readAnswer(answer)}),
  tapRetry: (_, __, env) => load(env),
});

export const moduleDefinition = defineModule({id: 'olva-loyalty-operations', init: load, update});
