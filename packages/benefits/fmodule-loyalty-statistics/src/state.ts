import type {LoyaltyStatistics} from './server';

export type State =
  | {readonly type: 'LOADING' | 'ERROR' | 'EMPTY'}
  | {readonly type: 'LOADED'; readonly data: LoyaltyStatistics};

export const selector = (state: State) => ({
  isLoading: state.type === 'LOADING',
  isError: state.type === 'ERROR',
  isEmpty: state.type === 'EMPTY',
  loyaltyStatistics: state.type === 'LOADED' ? state.data : null,
});
export type SelectedStatistics = ReturnType<typeof selector>;
