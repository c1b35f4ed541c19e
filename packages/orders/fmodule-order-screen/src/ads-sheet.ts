import {next, pair} from '@lmco/core-runtime';
import {publicAdsBottomSheetApi} from '@lmco/fmodule-ads';
import type {PartialUpdate} from './partial-update';

// Awaits its feature: fmodule-ads. The sheet starts here with the first load, and the page draws its banners and shelf by
// `adsBannersFlags` and `adsShelfFlags`.
/** An advertiser's sheet over the page: its own instance, which ends with the page. */
export const handleAdsMsgs: PartialUpdate = (msg, state) => {
  const {adsBottomSheet} = state.data;
  const having = (change: Partial<typeof adsBottomSheet>) =>
    next({...state, data: {...state.data, adsBottomSheet: {...adsBottomSheet, ...change}}});
  switch (msg.type) {
    case 'adsBottomSheetSpawned':
      return msg.data.ok ? having({instanceID: msg.data.instanceId}) : next(state);
    case 'adsBottomSheetLoaded':
      return having({isReady: true});
    case 'adsTriggerViewed':
      return adsBottomSheet.instanceID === null
        ? next(state)
        : pair(state, publicAdsBottomSheetApi.triggerViewed(adsBottomSheet.instanceID));
    default:
      return undefined;
  }
};
