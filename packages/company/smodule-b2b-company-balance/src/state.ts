export type StateType = 'IDLE' | 'LOADING' | 'READY' | 'ERROR';

export type State = {
  readonly type: StateType;
  readonly data: {
    /** How many views show the balance now. */
    readonly viewCount: number;
    readonly companyId: number;
    readonly inn: string;
    /** In roubles. Valid only in the state `READY`. */
    readonly balance: number;
    readonly refreshedAt: string;
  };
};

export const idleState: State = {
  type: 'IDLE',
  data: {viewCount: 0, companyId: 0, inn: '', balance: 0, refreshedAt: ''},
};

export const makeLoadingState = ({data}: State, companyId: number, inn: string): State => ({
  type: 'LOADING',
  data: {...data, companyId, inn},
});

export const makeReadyState = ({data}: State, balance: number, refreshedAt: string): State => ({
  type: 'READY',
  data: {...data, balance, refreshedAt},
});

export const makeErrorState = ({data}: State): State => ({type: 'ERROR', data});
