import type {AnswerType, Effects, SpawnAnswer} from '@lmco/core-runtime';
import type {AdsFlags, AdsTerms} from './flags';
import {ads, getModuleOfPlacement} from './ids';
import {msgs} from './messages';

/** Called by the main page, which decides when its ads load. */
export const startHeroBanner = <Extra>(extra: Extra): Promise<SpawnAnswer<Extra>> =>
  ads.spawn({placement: 'HERO_BANNER'}).then(
    ([instanceId]) => ({ok: true, instanceId, extra}),
    () => ({ok: false, moduleId: ads.moduleId, extra}),
  );

export const publicAdsModuleApi = {
  spawnModule: <Extra>(flags: AdsFlags, resultMsg: AnswerType<SpawnAnswer<Extra>>, extra: Extra): Effects =>
    getModuleOfPlacement(flags).start({flags, resultMsg, extra}),
  setIsAdsComponentOnScreen: (instanceId: string, isOnScreen: boolean): Effects =>
    ads.send(msgs.isOnScreenChanged(isOnScreen), instanceId),
  refresh: (instanceId: string, terms?: AdsTerms): Effects => ads.send(msgs.refresh(terms), instanceId),
  dispatchAdsPlacementViewedEffect: (instanceId: string): Effects =>
    ads.send(msgs.placementViewed(), instanceId),
  dispatchAdsItemClickedEffect: (instanceId: string, id: string): Effects =>
    ads.send(msgs.bannerClicked({id}), instanceId),
  dispatchAdsItemViewedEffect: (instanceId: string, id: string): Effects =>
    ads.send(msgs.bannerViewed({id}), instanceId),
};
