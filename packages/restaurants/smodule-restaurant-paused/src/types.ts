import type {Effects, Invoker} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';

export type AuxButtonMode = 'selectAnotherRestaurant' | 'goBack';

/** When a restaurant works. Times are the service's. */
export type Schedule = {
  readonly openingAt?: Date | string | null | undefined;
  readonly closingAt?: Date | string | null | undefined;
  readonly minutesTillClosingSoon?: number | null | undefined;
};

export type PausedRestaurant = {
  /** The store's. */
  readonly id: string;
  readonly schedule?: Schedule | null | undefined;
};

/** What a customer wants to do with a dish, and what goes on when they may. */
export type PausedRequest<Extra = unknown> = {
  readonly index: number;
  readonly product: Product;
  /** Comes back to the invoker as it is. */
  readonly extra?: Extra;
  readonly restaurant: PausedRestaurant;
  readonly auxButtonMode?: AuxButtonMode | undefined;
  /** Hears of the whole request: to put the dish into the cart. */
  readonly continueInvoker?: Invoker<PausedRequest<Extra>> | undefined;
  /** To open the dish. */
  readonly continueEffect?: Effects | undefined;
};

/** The same before a restaurant's own page opens, with no dish yet. */
export type PausedOpening = Pick<PausedRequest, 'restaurant' | 'auxButtonMode' | 'continueEffect'>;

export type OlderModalParams = {
  readonly storeId: number | string;
  readonly mainButtonMode: {readonly proceedToCart: () => void};
  readonly auxButtonMode: AuxButtonMode;
  readonly screenTestID: string;
};
