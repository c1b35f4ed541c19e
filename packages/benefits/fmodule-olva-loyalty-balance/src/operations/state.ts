import type {Operation} from './server';

export type State =
  | {readonly type: 'LOADING' | 'ERROR' | 'EMPTY'}
  | {readonly type: 'LOADED'; readonly data: readonly Operation[]};

export const selector = (state: State) => ({
  isLoading: state.type === 'LOADING',
  isError: state.type === 'ERROR',
  isEmpty: state.type === 'EMPTY',
  operations: state.type === 'LOADED' ? state.data : null,
});
export type Selected = ReturnType<typeof selector>;
