import type {AnswerType, Effects, SpawnAnswer} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {publicPushPermissionApi} from '@lmco/smodule-push-notifications';
import {consentsBanner} from '../ids';
import {bannerMsgs} from './messages';

export const publicConsentsBannerApi = {
  /**
   * Starts the banner for a screen that knows whether the customer has given the consent. Browsers don't
   * support push notifications, so there is no banner.
   */
  spawnModule: (resultMsg: AnswerType<SpawnAnswer>): Effects =>
    publicPushPermissionApi.isSupported ? consentsBanner.start({resultMsg}) : none(),
  syncConsentsGiven: (instanceId: string, isGiven: boolean): Effects =>
    consentsBanner.send(bannerMsgs.syncConsentsGiven(isGiven), instanceId),
};
