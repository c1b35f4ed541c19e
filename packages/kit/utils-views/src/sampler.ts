import {
  asModuleId,
  makeDelayedDispatchEffect,
  makeDispatchEffect,
  next,
  pair,
  type Update,
} from '@lmco/core-runtime';

const SAMPLE_MS = 50;

export interface SamplerData {
  isUpdateNodesTimerRunning?: boolean;
  shouldUpdateNodesAfterTimeout?: boolean;
}

/**
 * Calculates the rows at once on the first change, then at most once per 50 ms. The module ends this period
 * itself when it handles `resetSampleTimer`, and calculates again if a change had to wait.
 */
export const sampledNodeCalculation = <State extends {readonly data: SamplerData}>(
  state: State,
  env: {readonly id: string},
): Update<State> => {
  if (state.data.isUpdateNodesTimerRunning) {
    return next({...state, data: {...state.data, shouldUpdateNodesAfterTimeout: true}});
  }
  return pair({...state, data: {...state.data, isUpdateNodesTimerRunning: true}}, [
    makeDispatchEffect({type: 'runNodesCalculation'}, asModuleId(env.id)),
    makeDelayedDispatchEffect({type: 'resetSampleTimer'}, asModuleId(env.id), {timeMs: SAMPLE_MS}),
  ]);
};
