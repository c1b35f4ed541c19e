import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ReferralScreenSource} from './ids';
import type {GiftPromocode, ReferralBanner, ReferralScreen} from './server';

export const msgs = m.messages({
  UPDATE_AUTHORIZATION: m.payload<boolean>(),
  bannerLoaded: m.payload<HttpAnswer<ReferralBanner>>(),
  screenLoaded: m.payload<HttpAnswer<ReferralScreen>>(),
  refetchReferralData: m.payload('void'),
  screenFocused: m.payload<ReferralScreenSource | undefined>(),
  screenBlurred: m.payload('void'),

  tapBack: m.payload('void'),
  tapLogin: m.payload('void'),
  tapInvite: m.payload('void'),
  tapCode: m.payload('void'),
  tapGoShopping: m.payload('void'),
  tapGift: m.payload<GiftPromocode['value']>(),
  tapApplyGift: m.payload<GiftPromocode['value']>(),
});
export type Msg = MessageOf<typeof msgs>;

export const makeScreenFocusedMsg = msgs.screenFocused;
export const makeScreenBlurredMsg = msgs.screenBlurred;
export const makeRefetchReferralDataMsg = msgs.refetchReferralData;
