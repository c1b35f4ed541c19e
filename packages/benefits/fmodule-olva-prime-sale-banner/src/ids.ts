import type {Env, MessageOf, Subscriber} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {SaleBanner, SaleBannerAnswer} from './server';

/** One store's part of the cart. */
export type SaleBannerCart = {
  /** Roubles. */
  readonly shipmentTotal: number;
  readonly vertical: string;
  readonly hasAlcohol: boolean;
};

export type Flags = {
  readonly cart: SaleBannerCart;
  /** Is told when the banner comes or goes. */
  readonly host: Subscriber;
};
export type BannerEnv = Env<Flags>;

export type State = {
  /** Offered to members of the bonus programme who haven't the subscription. */
  readonly type: 'LOADING' | 'READY' | 'ERROR' | 'UNAVAILABLE';
  readonly cart: SaleBannerCart;
  /** That of the former sum stays until the new one has come. */
  readonly saleBanner?: SaleBanner | undefined;
  /** The cart for which it was asked. */
  readonly lastFetchParams?: SaleBannerCart | undefined;
  /** A subscription is bought, but isn't there yet. */
  readonly isWaitingForOlvaPrime: boolean;
};

export const msgs = m.messages({
  cartChanged: m.payload<SaleBannerCart>(),
  /** The membership, the subscription, or the wait for one. */
  standingChanged: m.payload<unknown>(),
  infoLoaded: m.payload<HttpAnswer<SaleBannerAnswer>>(),
  tapBanner: m.payload('void'),
  bannerSeen: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/** Offers the subscription in the cart, with what it would add to this very order. */
export const saleBanner = multiModule<Msg, State, Flags>('fmodule-olva-prime-sale-banner');
