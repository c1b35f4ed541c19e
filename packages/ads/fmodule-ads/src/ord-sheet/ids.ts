import {multiModule} from '@lmco/core-runtime';
import type {OrdInfo} from '@lmco/fmodule-ads-banners';
import type {Msg, State} from './module';

export const ADS_ORD_BOTTOM_SHEET = 'ADS_ORD_BOTTOM_SHEET';

export type OrdFlags = {readonly ordInfo: OrdInfo};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ADS_ORD_BOTTOM_SHEET]: {readonly flags: OrdFlags};
  }
}

export const adsOrd = multiModule<Msg, State, OrdFlags>('ads-ord');
