type Data = {readonly isAuthorized: boolean};

export type InitialState = {readonly type: 'INITIAL'; readonly data: Data};
export type ReadyState = {
  readonly type: 'READY';
  readonly data: Data & {
    readonly currentStoreId: number;
    /** Whether the store is a restaurant. */
    readonly isRte: boolean;
  };
};

/** Without a chosen store there is nothing to recommend. */
export type State = InitialState | ReadyState;

export const makeInitialState = (data: Data): InitialState => ({type: 'INITIAL', data});

export const makeReadyState = (state: State, currentStoreId: number, isRte: boolean): ReadyState => ({
  type: 'READY',
  data: {...state.data, currentStoreId, isRte},
});

export const updateStateValues = <S extends State>(state: S, values: Partial<S['data']>): S => ({
  ...state,
  data: {...state.data, ...values},
});
