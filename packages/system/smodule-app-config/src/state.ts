import type {Configuration, RemoteConfig} from './server';

export const StateType = {Loading: 'Loading', Ready: 'Ready', Failure: 'Failure'} as const;

export type LoadingState = {
  readonly type: 'Loading';
  readonly data?: undefined;
  /** Set if the request has failed and the stored configuration is being read. */
  readonly error?: Error;
};
export type ReadyState = {
  readonly type: 'Ready';
  readonly data: Configuration;
  /** The configuration of the server, kept while it is switched off. */
  readonly switchedOffConfig?: RemoteConfig;
};
export type FailureState = {readonly type: 'Failure'; readonly data: {readonly error: Error}};
export type State = LoadingState | ReadyState | FailureState;

export const makeLoadingState = (): State => ({type: StateType.Loading});
export const makeReadyState = (data: Configuration): ReadyState => ({type: StateType.Ready, data});
export const makeFailureState = (error: Error): State => ({type: StateType.Failure, data: {error}});

export const isReady = (state: State): state is ReadyState => state.type === StateType.Ready;
export const isFailure = (state: State): state is FailureState => state.type === StateType.Failure;
