import type {Effect} from '@lmco/core-runtime';

export const HIDE_INITIAL_SPLASH = 'fmodule-splash/HIDE_INITIAL_SPLASH';

export const makeHideSplashScreen = (): Effect => ({type: HIDE_INITIAL_SPLASH, data: null});
