export const defaultStatusBarColor = 'dark';
export const statusBarColorPossibleColors = ['light', defaultStatusBarColor] as const;
export type StatusBarColor = (typeof statusBarColorPossibleColors)[number];

export type LandingFlags = {
  readonly landingUrl: string;
  /** Whether guests can open the page. */
  readonly isNoAuthRequired: boolean;
  readonly statusBarColor?: StatusBarColor | undefined;
};

export type State = {
  readonly type: 'LOADING' | 'READY' | 'ERROR';
  readonly data: {
    readonly landingUrl: string;
    readonly accessToken?: string | undefined;
    readonly statusBarColor?: StatusBarColor | undefined;
  };
};

export const selectLandingUrl = ({data}: State): string => data.landingUrl;
export const selectAccessToken = ({data}: State): string | undefined => data.accessToken;
export const selectIsLandingLoading = ({type}: State): boolean => type === 'LOADING';
export const selectIsLandingLoaded = ({type}: State): boolean => type === 'READY';
export const selectIsLandingLoadError = ({type}: State): boolean => type === 'ERROR';

/** Dark icons for the loader and the error, because these have a white background. */
export const selectStatusBarStyle = (state: State): 'dark-content' | 'light-content' => {
  const {statusBarColor = defaultStatusBarColor} = state.data;
  return statusBarColor === 'light' && selectIsLandingLoaded(state) ? 'light-content' : 'dark-content';
};
