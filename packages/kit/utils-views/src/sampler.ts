import {
  asModuleId,
  makeDelayedDispatchEffect,
  makeDispatchEffect,
  next,
  pair,
  type Update,
} from '@lmco/core-runtime';

const WINDOW_MS = 50;

export interface SamplerData {
  isUpdateNodesTimerRunning?: boolean;
  shouldUpdateNodesAfterTimeout?: boolean;
}

/**
 * Rows are calculated at once for the first change and at most once a window after it. The module closes the window
 * itself, on `resetSampleTimer`, and then calculates once more if a change had to wait.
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
    makeDelayedDispatchEffect({type: 'resetSampleTimer'}, asModuleId(env.id), {timeMs: WINDOW_MS}),
  ]);
};
