import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import type {Msg} from './ids';
import {loyaltyStatistics, msgs} from './ids';
import {LoyaltyStatisticsHttpSchema} from './server';
import type {State} from './state';

const init = ({id}: Env): Update<State> =>
  pair(
    {type: 'LOADING'},
    publicHttpApi.get({
      path: Paths.loyalties.LoyaltyStatistics(),
      schema: LoyaltyStatisticsHttpSchema,
      invoker: {moduleId: id, resultMsg: msgs.FETCH_STATISTICS_RESPONSE.type},
    }),
  );

export const update = makeUpdate<State, Msg>({
  FETCH_STATISTICS_RESPONSE: (state, received) => {
    if (state.type !== 'LOADING') return next(state);
    const answer = readAnswer(received);
    if (!answer.ok) return next({type: 'ERROR'});
    const {accrualTotal, chargeTotal} = answer.success;
    return next(
      (accrualTotal ?? chargeTotal ?? null) === null
        ? {type: 'EMPTY'}
        : {type: 'LOADED', data: answer.success},
    );
  },
});

export const moduleDefinition = loyaltyStatistics.define({init, update});
