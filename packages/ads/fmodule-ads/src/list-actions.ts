import type {StateSource} from '@lmco/core-runtime';
import {ads} from './ids';
import type {VideoItem} from './items';
import {msgs} from './messages';
import {hasContent} from './state';

/** What a placement that runs shows as a video; nothing for other kinds. */
export const readAdsVideo = (from: StateSource, instanceId: string): VideoItem | undefined => {
  const state = ads.read(from, instanceId);
  return state && hasContent(state) && state.data.content.contentType === 'video'
    ? state.data.content.items[0]
    : undefined;
};

/** What the customer does with an advertisement that stands in a list. */
export const adsBannerActions = {
  onBannerPress: (instanceId: string, id: string): void => ads.dispatch(msgs.bannerClicked({id}), instanceId),
  onBannerView: (instanceId: string, id: string): void => {
    ads.dispatch(msgs.isOnScreenChanged(true), instanceId);
    ads.dispatch(msgs.bannerViewed({id}), instanceId);
  },
  onMarkerPress: (instanceId: string, id: string): void => ads.dispatch(msgs.markerClicked({id}), instanceId),
};
