import type {UserProfit} from './server';

export type State =
  | {readonly type: 'INITIAL' | 'LOADING'}
  /** The previous texts stay while newer ones load. */
  | {readonly type: 'LOADED' | 'REFRESHING'; readonly data: UserProfit}
  | {readonly type: 'FAILED'; readonly data: {readonly error: Error}};

export const isUserProfitStateHasData = (
  state: State | undefined,
): state is Extract<State, {readonly type: 'LOADED' | 'REFRESHING'}> =>
  state?.type === 'LOADED' || state?.type === 'REFRESHING';
