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
  /** Stands while it is asked for again. */
  readonly bannerInfo?: PromoBanners | undefined;
  /** For whom it was asked. */
  readonly registrationState: RegistrationState;
};

export const msgs = m.messages({
  loyaltyStatusChanged: m.payload('void'),
  receivePromoBanner: m.payload<HttpAnswer<PromoBanners>>(),
  delayedAccuralsBannerViewed: m.payload('void'),
  delayedAccuralsBannerClicked: m.payload('void'),
  universalAnnounceBannerViewed: m.payload('void'),
  universalAnnounceBannerClicked: m.payload('void'),
  pressLink: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/** What the bonus programme has to say in one place. */
export const promotionBanners = multiModule<Msg, State, Flags>('fmodule-promotion-banners');
