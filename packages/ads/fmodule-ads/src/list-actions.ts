import type {StateSource} from '@lmco/core-runtime';
import {ads} from './ids';
import type {VideoItem} from './items';
import {msgs} from './messages';
import {hasContent} from './state';

/** Returns the video of a running placement, or `undefined` if it shows another kind of ad. */
export const readAdsVideo = (from: StateSource, instanceId: string): VideoItem | undefined => {
  const state = ads.read(from, instanceId);
  return state && hasContent(state) && state.data.content.contentType === 'video'
    ? state.data.content.items[0]
    : undefined;
};

/** Handlers for an ad that is a row of a list. */
export const adsBannerActions = {
  onBannerPress: (instanceId: string, id: string): void => ads.dispatch(msgs.bannerClicked({id}), instanceId),
  onBannerView: (instanceId: string, id: string): void => {
    ads.dispatch(msgs.isOnScreenChanged(true), instanceId);
    ads.dispatch(msgs.bannerViewed({id}), instanceId);
  },
  onMarkerPress: (instanceId: string, id: string): void => ads.dispatch(msgs.markerClicked({id}), instanceId),
};
