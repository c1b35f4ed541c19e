import type {Subscriber} from '@lmco/core-runtime';
import type {RemoteConfig} from '@lmco/smodule-app-config';
import {
  calculateRemainMillisec,
  calculateRemainPercent,
  formatRemainTime,
  hasToDisplayBanner,
  ZERO_TIMER_TEXT,
} from './timer';

export const EStateType = {
  LOADING: 'LOADING',
  LOADED: 'LOADED',
  VISIBLE: 'VISIBLE',
  EXPIRED: 'EXPIRED',
  ERROR: 'ERROR',
} as const;

export type BannerConfig = NonNullable<RemoteConfig['mobileExtend']['promocodeTimeredBanner']>;

/** The data that decides whether the code is offered to this customer now. */
export interface BannerEnv {
  readonly completedOrdersCount: number;
  readonly promoCodes: {readonly copied: string | null; readonly applied: boolean};
}

export type BannerEvent = 'visibilityStatusChanged';

interface SharedData {
  readonly subscriptions: Readonly<Record<BannerEvent, readonly Subscriber[]>>;
}

interface LoadingData extends SharedData {
  readonly bannerEnv: BannerEnv;
  readonly bannerConfig?: BannerConfig | undefined;
  /** When the customer first saw this code, in milliseconds. `null` if they haven't seen it yet. */
  readonly firstViewTimestamp?: number | null | undefined;
}

interface LoadedData extends LoadingData {
  readonly bannerConfig: BannerConfig;
  readonly firstViewTimestamp: number | null;
}

interface TimerDetails {
  readonly text: string;
  readonly remainMillisec: number;
  readonly remainPercent: number;
}

type LoadedState = {readonly type: 'LOADED'; readonly data: LoadedData};
type VisibleState = {
  readonly type: 'VISIBLE';
  readonly data: LoadedData & {readonly timerDetails?: TimerDetails | undefined};
};
export type State =
  | {readonly type: 'LOADING'; readonly data: LoadingData}
  | LoadedState
  | VisibleState
  | {readonly type: 'EXPIRED' | 'ERROR'; readonly data: SharedData};

export const selectSharedData = ({data: {subscriptions}}: State): SharedData => ({subscriptions});

const makeLoadedState = ({
  bannerEnv,
  bannerConfig,
  firstViewTimestamp,
  subscriptions,
}: LoadedData): LoadedState => ({
  type: EStateType.LOADED,
  data: {bannerEnv, bannerConfig, firstViewTimestamp, subscriptions},
});
const makeVisibleState = (data: VisibleState['data']): VisibleState => ({type: EStateType.VISIBLE, data});
const makeExpiredState = (data: SharedData): State => ({type: EStateType.EXPIRED, data});
const makeErrorState = (data: SharedData): State => ({type: EStateType.ERROR, data});

const hasBannerData = (state: State): state is Exclude<State, {type: 'EXPIRED' | 'ERROR'}> =>
  state.type !== EStateType.EXPIRED && state.type !== EStateType.ERROR;
const readData = (state: State): Partial<VisibleState['data']> => state.data;

export const isVisible = ({type}: State): boolean => type === EStateType.VISIBLE;
export const isLoading = ({type}: State): boolean => type === EStateType.LOADING;
export const isLoadingCompleted = ({data}: {readonly data: LoadingData}): boolean =>
  data.bannerConfig !== undefined && data.firstViewTimestamp !== undefined;
export const selectPromocode = (state: State): string => readData(state).bannerConfig?.promocode ?? '';
export const selectBannerText = (state: State): string => readData(state).bannerConfig?.text ?? '';
export const selectMinOrder = (state: State): number | undefined => readData(state).bannerConfig?.minOrder;
export const selectTimerText = (state: State): string =>
  readData(state).timerDetails?.text ?? ZERO_TIMER_TEXT;
export const selectTimerRemainPercent = (state: State): number =>
  readData(state).timerDetails?.remainPercent ?? 0;

const makeTimer = ({bannerConfig, firstViewTimestamp}: LoadedData, now: number) => ({
  timerSeconds: bannerConfig.timerSeconds,
  firstViewMillisec: firstViewTimestamp,
  now,
});

export const updateTimerDetails = (state: State, now: number): State => {
  if (state.type !== EStateType.VISIBLE) return state;
  const timer = makeTimer(state.data, now);
  const remainMillisec = calculateRemainMillisec(timer);
  if (remainMillisec <= 0) return makeExpiredState(selectSharedData(state));
  const timerDetails = {
    text: formatRemainTime(remainMillisec),
    remainMillisec,
    remainPercent: calculateRemainPercent(timer),
  };
  return makeVisibleState({...state.data, timerDetails});
};

/**
 * The remaining time is checked first, so that a code that expired while the app was closed doesn't flash at
 * the next start.
 */
export const checkVisibility = (state: State, now: number): State => {
  if (!hasBannerData(state)) return state;
  const {bannerConfig, firstViewTimestamp, ...rest} = state.data;
  if (!bannerConfig || firstViewTimestamp === undefined) return makeErrorState(selectSharedData(state));
  const data: LoadedData = {...rest, bannerConfig, firstViewTimestamp};
  if (calculateRemainMillisec(makeTimer(data, now)) <= 0) return makeExpiredState(selectSharedData(state));
  if (!hasToDisplayBanner(data.bannerEnv, bannerConfig)) return makeLoadedState(data);
  return state.type === EStateType.VISIBLE ? state : updateTimerDetails(makeVisibleState(data), now);
};

export const checkDataLoaded = (state: State, now: number): State =>
  state.type === EStateType.LOADING && !isLoadingCompleted(state) ? state : checkVisibility(state, now);

const withData = (state: State, change: Partial<LoadedData>): State =>
  hasBannerData(state) ? ({...state, data: {...state.data, ...change}} as State) : state;

export const updateBannerEnv = (state: State, bannerEnv: BannerEnv): State => withData(state, {bannerEnv});
export const updateVisibleBannerConfig = (state: State, bannerConfig: BannerConfig): State =>
  withData(state, {bannerConfig});
export const updateFirstView = (state: State, firstViewTimestamp: number | null): State =>
  withData(state, {firstViewTimestamp});

export const updateSubscriptions = (
  state: State,
  event: BannerEvent,
  change: (subscribers: readonly Subscriber[]) => readonly Subscriber[],
): State => {
  const {subscriptions} = state.data;
  const data = {...state.data, subscriptions: {...subscriptions, [event]: change(subscriptions[event])}};
  return {...state, data} as State;
};
