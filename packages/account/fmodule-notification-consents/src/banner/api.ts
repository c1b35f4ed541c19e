import type {AnswerType, Effects, SpawnAnswer} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {publicPushPermissionApi} from '@lmco/smodule-push-notifications';
import {consentsBanner} from '../ids';
import {bannerMsgs} from './messages';

export const publicConsentsBannerApi = {
  /** For a page that knows whether the customer has agreed. In a browser there is nothing to turn on, and no banner. */
  spawnModule: (resultMsg: AnswerType<SpawnAnswer>): Effects =>
    publicPushPermissionApi.isSupported ? consentsBanner.start({resultMsg}) : none(),
  syncConsentsGiven: (instanceId: string, isGiven: boolean): Effects =>
    consentsBanner.send(bannerMsgs.syncConsentsGiven(isGiven), instanceId),
};
