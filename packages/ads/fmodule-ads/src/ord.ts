import type {Effects} from '@lmco/core-runtime';
import type {OrdInfo} from '@lmco/fmodule-ads-banners';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {ADS_ORD_BOTTOM_SHEET} from './ord-sheet/ids';

export const publicAdsOrdApi = {
  /** Says who advertises. `key` is the caller's own id: a second press comes back to the same sheet. */
  openOrdBottomSheet: (key: string, ordInfo: OrdInfo): Effects =>
    makeNavigateEffect({
      name: ADS_ORD_BOTTOM_SHEET,
      key: `${key}-ord-bottom-sheet`,
      params: {flags: {ordInfo}},
    }),
};
