import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {AdsAnswer} from '@lmco/smodule-ads-root';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {AdsTerms} from './flags';
import type {AdsItem} from './items';
import type {PlacementCreative} from './server';

type WithId = {readonly id: string};

export const msgs = m.messages({
  receiveResponse: m.payload<HttpAnswer<AdsAnswer<PlacementCreative>>>(),
  refresh: m.payload<AdsTerms | undefined>(),
  isOnScreenChanged: m.payload<boolean>(),
  placementViewed: m.payload('void'),
  /** The ad may take up space now, because its place is off screen. */
  adSpaceOpened: m.payload('void'),
  /** Height of the skeleton, without the insets. */
  skeletonLayout: m.payload<number>(),
  creativeViewed: m.payload<Pick<AdsItem, 'id' | 'trackImpPaths'>>(),
  creativeClicked: m.payload<{readonly creative: AdsItem; readonly index?: number}>(),
  bannerClicked: m.payload<WithId>(),
  /** The carousel shows another ad. */
  bannerViewed: m.payload<WithId>(),
  markerClicked: m.payload<WithId>(),
  onboardingBannerViewed: m.payload<WithId>(),
  /** The slide was visible for a second. */
  onboardingBanner1SecViewed: m.payload<WithId>(),
  onboardingBannerClicked: m.payload<WithId>(),
  closeOnboarding: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
