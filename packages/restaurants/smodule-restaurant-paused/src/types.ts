import type {Effects, Invoker} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';

export type AuxButtonMode = 'selectAnotherRestaurant' | 'goBack';

/** Opening hours of a restaurant. The times come from the server. */
export type Schedule = {
  readonly openingAt?: string | null | undefined;
  readonly closingAt?: string | null | undefined;
  readonly minutesTillClosingSoon?: number | null | undefined;
};

export type PausedRestaurant = {
  /** ID of its store. */
  readonly id: string;
  readonly schedule?: Schedule | null | undefined;
};

/** What a customer wants to do with a dish, and how that continues if the restaurant accepts orders. */
export type PausedRequest<Extra = unknown> = {
  readonly index: number;
  readonly product: Product;
  /** Returned to the invoker unchanged. */
  readonly extra?: Extra;
  readonly restaurant: PausedRestaurant;
  readonly auxButtonMode?: AuxButtonMode | undefined;
  /** Gets the whole request, to add the dish to the cart. */
  readonly continueInvoker?: Invoker<PausedRequest<Extra>> | undefined;
  /** Opens the dish. */
  readonly continueEffect?: Effects | undefined;
};

/** The same before the restaurant's screen opens, when there is no dish yet. */
export type PausedOpening = Pick<PausedRequest, 'restaurant' | 'auxButtonMode' | 'continueEffect'>;

export type DeprecatedModalParams = {
  readonly storeId: number | string;
  readonly mainButtonMode: {readonly proceedToCart: () => void};
  readonly auxButtonMode: AuxButtonMode;
  readonly screenTestID: string;
};
