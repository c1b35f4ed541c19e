import type {MessageOf, Result, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {EReferralScreenViewedSource} from '@lmco/smodule-analytics';
import type {RaffleState} from '@lmco/smodule-raffle-entry-point';
import type {UserInfo} from '@lmco/smodule-user-info';
import type {ProfileSectionId} from './sections';

/** Messages of the profile screen. The company's profile handles all of them, the personal one only some. */
export const msgs = m.messages({
  refreshProfile: m.payload('void'),
  tapPaymentTools: m.payload('void'),
  tapOrderHistory: m.payload('void'),
  tapAddCompany: m.payload('void'),
  tapNotificationSettings: m.payload('void'),
  tapAboutService: m.payload('void'),
  tapLogout: m.payload('void'),
  tapGoBack: m.payload('void'),
  tapAddRestaurant: m.payload('void'),
  tapFavorites: m.payload('void'),
  tapDocuments: m.payload('void'),
  tapAddresses: m.payload('void'),
  tapConnectEdm: m.payload<unknown>(),
  tapEdmStatuses: m.payload('void'),
  tapOrderDocument: m.payload('void'),
  tapOrderedDocuments: m.payload('void'),
  tapExitFromCompany: m.payload('void'),
  tapSwitchScenario: m.payload('void'),
  tapRateApp: m.payload('void'),
  performLogout: m.payload('void'),
});

export const personalMsgs = m.messages({
  tapLogin: m.payload('void'),
  tapEditProfile: m.payload('void'),
  tapSection: m.payload<ProfileSectionId>(),
  tapVersion: m.payload('void'),
  referralProgramPressed: m.payload<EReferralScreenViewedSource>(),
  retained30PercentileBannerPressed: m.payload('void'),

  /** The customer has opened the profile. */
  profileShown: m.payload('void'),
  /** The data of the tiles may be outdated. */
  tilesOutdated: m.payload('void'),
  authorizationChanged: m.payload<boolean>(),
  profileRefreshed: m.payload<Result<UserInfo>>(),
  raffleChanged: m.payload<RaffleState>(),
  promoCodesBadgeSpawned: m.payload<SpawnAnswer<undefined>>(),
  refundOnboardingChanged: m.payload<boolean>(),
});

type SharedMsg = Extract<
  MessageOf<typeof msgs>,
  {readonly type: 'refreshProfile' | 'tapLogout' | 'tapGoBack' | 'performLogout'}
>;
export type Msg = SharedMsg | MessageOf<typeof personalMsgs>;

export const makeReferralProgramPressedMsg = personalMsgs.referralProgramPressed;
export const makeRetained30PercentileBannerPressedMsg = personalMsgs.retained30PercentileBannerPressed;
