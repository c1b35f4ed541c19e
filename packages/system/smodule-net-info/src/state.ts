import type {Subscriber} from './messages';

export type NetInfo = {
  /** `null` until it is known. */
  readonly isInternetReachable: boolean | null;
  /** The device's public address. */
  readonly ip: string | null;
};

export type State = {
  readonly type: 'NOT_READY' | 'READY';
  readonly data: {readonly subscribers: readonly Subscriber[]; readonly netInfo: NetInfo};
};

export const makeNotReadyState = (): State => ({
  type: 'NOT_READY',
  data: {subscribers: [], netInfo: {isInternetReachable: null, ip: null}},
});

export const makeUpdateState = (
  subscribers: readonly Subscriber[],
  isInternetReachable: boolean | null,
  ip: string | null = null,
): State => ({type: 'READY', data: {subscribers, netInfo: {isInternetReachable, ip}}});

export const getNetInfoState = (state: State): NetInfo => state.data.netInfo;

/** The internet counts as reachable until the state is known. */
export const getIsInternetReachable = (state: State): boolean =>
  getNetInfoState(state).isInternetReachable ?? true;
