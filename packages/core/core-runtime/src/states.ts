/** State names that several older modules share. New modules define their own. */
export const INITIAL_STATE = 'INIT';
export const READY_STATE = 'READY';

export const EStateType = {
  INITIALIZATION: 'INITIALIZATION',
  READY: 'READY',
  NON_SUPPORTED: 'NON_SUPPORTED',
} as const;

export const stateUpdater = <State extends object, Patch extends object>(
  state: State,
  patch: Patch,
): Omit<State, keyof Patch> & Patch => ({...state, ...patch});
