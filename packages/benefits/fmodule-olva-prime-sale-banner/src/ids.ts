import type {Env, MessageOf, Subscriber} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {SaleBanner, SaleBannerAnswer} from './server';

/** The part of the cart that belongs to one store. */
export type SaleBannerCart = {
  /** In roubles. */
  readonly shipmentTotal: number;
  readonly vertical: string;
  readonly hasAlcohol: boolean;
};

export type Flags = {
  readonly cart: SaleBannerCart;
  /** Receives a message when the banner appears or disappears. */
  readonly host: Subscriber;
};
export type BannerEnv = Env<Flags>;

export type State = {
  /** The banner is only for members of the bonus programme who don't have the subscription. */
  readonly type: 'LOADING' | 'READY' | 'ERROR' | 'UNAVAILABLE';
  readonly cart: SaleBannerCart;
  /** While a new banner loads, the previous one stays visible. */
  readonly saleBanner?: SaleBanner | undefined;
  /** The cart that the banner was last requested for. */
  readonly lastFetchParams?: SaleBannerCart | undefined;
  /** A subscription has been bought, but hasn't started yet. */
  readonly isWaitingForOlvaPrime: boolean;
};

export const msgs = m.messages({
  cartChanged: m.payload<SaleBannerCart>(),
  /** The membership, the subscription, or the wait for one has changed. */
  membershipChanged: m.payload<unknown>(),
  infoLoaded: m.payload<HttpAnswer<SaleBannerAnswer>>(),
  tapBanner: m.payload('void'),
  bannerSeen: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/** Offers the subscription in the cart, with the bonuses that it would add to this order. */
export const saleBanner = multiModule<Msg, State, Flags>('fmodule-olva-prime-sale-banner');
