import {multiModule} from '@lmco/core-runtime';
import type {AdsFlags} from './flags';
import type {Msg} from './messages';
import {adsShelf, isShelf} from './shelf/ids';
import type {PublicState, State} from './state';

/** One instance for each placement. The module that starts it must stop it. */
export const ads = multiModule<Msg, PublicState, AdsFlags, State>('fmodule-ads');
export const moduleId = ads.moduleId;

/** Full-screen slides above the first screen. */
export const ADS_STORIES_MODAL = 'ADS_STORIES_MODAL';
declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ADS_STORIES_MODAL]: {readonly screenTestID?: string};
  }
}

/**
 * Returns the module of a placement. Shelves have their own module, which accepts the same messages, so
 * callers don't need to know the kind.
 */
export const getModuleOfPlacement = (flags: AdsFlags): typeof ads =>
  isShelf(flags) ? (adsShelf as unknown as typeof ads) : ads;
