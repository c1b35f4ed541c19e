import type {ReferralScreenSource} from './ids';
import type {ReferralBanner, ReferralScreen} from './server';

type Data = {
  readonly banner: ReferralBanner;
  /** True once the banner's request has ended, even if there is no banner or the request has failed. */
  readonly isBannerLoaded: boolean;
  readonly isReferralProgramScreenFocused: boolean;
  readonly isReferralProgramScreenDataLoading: boolean;
  readonly referralProgramScreenSource?: ReferralScreenSource | undefined;
  readonly screen?: ReferralScreen;
};

type LoadedState = {
  readonly type: 'REFRESHING' | 'LOADED';
  readonly data: Data & {readonly screen: ReferralScreen};
};

export type State =
  {readonly type: 'INITIAL' | 'LOADING' | 'FAILED' | 'DISABLED'; readonly data: Data} | LoadedState;

export const makeInitState = (overrides: Partial<Data> = {}): State => ({
  type: 'INITIAL',
  data: {
    banner: null,
    isBannerLoaded: false,
    isReferralProgramScreenFocused: false,
    isReferralProgramScreenDataLoading: false,
    ...overrides,
  },
});
export const makeLoadingState = (data: Data): State => ({type: 'LOADING', data});
export const makeRefreshingState = (data: LoadedState['data']): State => ({type: 'REFRESHING', data});
export const makeLoadedState = (data: LoadedState['data']): State => ({type: 'LOADED', data});
export const makeErrorState = (data: Data): State => ({
  type: 'FAILED',
  data: {...data, isBannerLoaded: true, isReferralProgramScreenDataLoading: false},
});
/** The state for guests. */
export const makeDisabledState = (data: Data): State => ({
  type: 'DISABLED',
  data: {...data, isBannerLoaded: true},
});

export const hasScreen = (state: State): state is LoadedState =>
  state.type === 'LOADED' || state.type === 'REFRESHING';
