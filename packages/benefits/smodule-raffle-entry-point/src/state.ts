import type {AnswerType} from '@lmco/core-runtime';
import type {EntryPointName, RaffleInfo} from './server';

export type LoadedState = {readonly type: 'LOADED'; readonly data: RaffleInfo};
/** The state that other modules can read. */
export type RaffleState = {readonly type: 'IDLE' | 'LOADING' | 'ERROR' | 'DISABLED'} | LoadedState;

export type Subscriber = {readonly moduleId: string; readonly resultMsg: AnswerType<RaffleState>};
type Subscribers = readonly Subscriber[];

export type State = RaffleState & {readonly subscribers: Subscribers};

export const makeLoadingState = (subscribers: Subscribers): State => ({type: 'LOADING', subscribers});
export const makeLoadedState = (data: RaffleInfo, subscribers: Subscribers): State => ({
  type: 'LOADED',
  data,
  subscribers,
});
export const makeErrorState = (subscribers: Subscribers): State => ({type: 'ERROR', subscribers});
export const makeDisabledState = (subscribers: Subscribers): State => ({type: 'DISABLED', subscribers});

export const isRaffleLoadedState = (state: RaffleState | null | undefined): state is LoadedState =>
  state?.type === 'LOADED';

export const selectPublicState = (state: State): RaffleState =>
  isRaffleLoadedState(state) ? {type: state.type, data: state.data} : {type: state.type};

export const extractDeeplinkFromRaffleInfo = (name: EntryPointName, info: RaffleInfo): string | null =>
  info[name]?.deeplink ?? null;
