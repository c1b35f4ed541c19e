import {multiModule} from '@lmco/core-runtime';
import type {AdsFlags} from './flags';
import type {Msg} from './messages';
import {adsShelf, isShelf} from './shelf/ids';
import type {PublicState, State} from './state';

/** One instance for each place with advertisements; whoever starts it ends it. */
export const ads = multiModule<Msg, PublicState, AdsFlags, State>('fmodule-ads');
export const moduleId = ads.moduleId;

/** Full-screen slides over the first page. */
export const ADS_STORIES_MODAL = 'ADS_STORIES_MODAL';
declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ADS_STORIES_MODAL]: {readonly screenTestID?: string};
  }
}

/** Goods have a module of their own, which hears the same messages: hosts needn't know what their placement shows. */
export const moduleFor = (flags: AdsFlags): typeof ads =>
  isShelf(flags) ? (adsShelf as unknown as typeof ads) : ads;
