import type {Effects} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import {publicAdsBottomSheetApi} from '@lmco/fmodule-ads';
import {msgs} from './messages';
import type {PartialUpdate} from './partial-update';
import type {OrderInfoState} from './state';

/** Starts the ads sheet. Called once the whole order is loaded. */
export const startAdsSheet = ({data: {order, shipment}}: OrderInfoState, moduleId: string): Effects =>
  publicAdsBottomSheetApi.spawnModule(
    {
      placement: 'BOTTOM_SHEET_ORDER',
      orderId: order?.number,
      storeId: shipment?.store?.id,
      loaded: {moduleId, resultMsg: msgs.adsBottomSheetLoaded.type},
    },
    msgs.adsBottomSheetSpawned.type,
    undefined,
  );

/**
 * Handles the messages of the ads sheet above the screen. The sheet has its own instance, which is disposed
 * with the screen.
 */
export const handleAdsMsgs: PartialUpdate = (msg, state) => {
  const {adsBottomSheet} = state.data;
  const withAdsSheet = (change: Partial<typeof adsBottomSheet>) =>
    next({...state, data: {...state.data, adsBottomSheet: {...adsBottomSheet, ...change}}});
  switch (msg.type) {
    case 'adsBottomSheetSpawned':
      return msg.data.ok ? withAdsSheet({instanceID: msg.data.instanceId}) : next(state);
    case 'adsBottomSheetLoaded':
      return withAdsSheet({isReady: true});
    case 'adsTriggerViewed':
      return adsBottomSheet.instanceID === null
        ? next(state)
        : pair(state, publicAdsBottomSheetApi.triggerViewed(adsBottomSheet.instanceID));
    default:
      return undefined;
  }
};
