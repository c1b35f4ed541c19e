import type {MessageOf} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {RegistrationState} from './loyalties-status';
import type {PromoBanners} from './server';

export type BannerType = keyof PromoBanners;

export type Flags = {
  readonly bannerType: BannerType;
  readonly shipmentNumber?: string | undefined;
  readonly storeId?: string | number | undefined;
};

export type State = {
  readonly type: 'LOADING' | 'READY' | 'ERROR' | 'DISABLED';
  /** Stays visible while it is requested again. */
  readonly bannerInfo?: PromoBanners | undefined;
  /** The customer's status when the banner was requested. */
  readonly registrationState: RegistrationState;
};

export const msgs = m.messages({
  /** The shipment has changed, so it brings other bonuses. */
  requestPromoBanner: m.payload('void'),
  loyaltyStatusChanged: m.payload('void'),
  receivePromoBanner: m.payload<HttpAnswer<PromoBanners>>(),
  delayedAccuralsBannerViewed: m.payload('void'),
  delayedAccuralsBannerClicked: m.payload('void'),
  universalAnnounceBannerViewed: m.payload('void'),
  universalAnnounceBannerClicked: m.payload('void'),
  pressLink: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/** The bonus programme's banner in one place. */
export const promotionBanners = multiModule<Msg, State, Flags>('fmodule-promotion-banners');
