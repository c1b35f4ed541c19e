export const EState = {NotReady: 'NotReady', Ready: 'Ready'} as const;

type NotReadyState = {readonly type: typeof EState.NotReady; readonly data?: undefined};
type ReadyState = {
  readonly type: typeof EState.Ready;
  readonly data: {
    readonly userId: string | null;
    /** Token of the session that the id belongs to. Another session may be another customer's. */
    readonly accessToken: string | undefined;
  };
};
export type State = NotReadyState | ReadyState;

export const makeNotReadyState = (): State => ({type: EState.NotReady});
export const makeReadyState = (userId: string | null, accessToken: string | undefined): State => ({
  type: EState.Ready,
  data: {userId, accessToken},
});

export const getUserId = (state: State | undefined): string | null =>
  state?.type === EState.Ready ? state.data.userId : null;

export type PublicState = {readonly currentUserId: string | null};
export const selectPublicState = (state: State): PublicState => ({currentUserId: getUserId(state)});
