import type {Effects} from '@lmco/core-runtime';
import type {OrdInfo} from '@lmco/fmodule-ads-banners';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {ADS_ORD_BOTTOM_SHEET} from './ord-sheet/ids';

export const publicAdsOrdApi = {
  /**
   * Shows who advertises. `key` is the caller's own id, so a second press returns to the same bottom sheet.
   */
  openOrdBottomSheet: (key: string, ordInfo: OrdInfo): Effects =>
    makeNavigateEffect({
      name: ADS_ORD_BOTTOM_SHEET,
      key: `${key}-ord-bottom-sheet`,
      params: {flags: {ordInfo}},
    }),
};
