import type {AnswerType} from '@lmco/core-runtime';
import type {Placement} from '@lmco/smodule-ads-root';
import type {ShelfCreative} from './shelf/server';

/** Sent after each response, and when the height changes. */
export type AdsLoaded = {
  readonly isLoaded: boolean;
  readonly isDisposed: boolean;
  readonly height: number;
  readonly instanceID: string;
};

export type AdsTerms = {readonly shippingMethodKind?: 'by_courier' | 'pickup' | undefined};

/** Parameters of a placement. */
export type AdsFlags = AdsTerms & {
  readonly placement: Placement;
  /** The initial value. Later changes come with `setIsAdsComponentOnScreen`. */
  readonly isOnScreen?: boolean | undefined;
  readonly storeId?: number | string | undefined;
  readonly categoryId?: number | string | undefined;
  readonly searchQuery?: string | undefined;
  readonly brandPageId?: number | string | undefined;
  /** The order whose screen contains the ads. */
  readonly orderId?: string | undefined;
  /** Creatives of a shelf that another module has already loaded. */
  readonly creatives?: readonly ShelfCreative[] | undefined;
  /** Ids of ads that this customer has seen, if each ad is shown only once. */
  readonly shownCreatives?: readonly string[] | undefined;
  /** Position of the placement on its screen, for analytics. */
  readonly placementPosition?: number | undefined;
  /** The order that products of the shelf are added to. */
  readonly additionalOrderParams?: AdditionalOrderParams | undefined;
  /** Height to reserve while loading, if there were ads last time. */
  readonly initialHeight?: number | undefined;
  /** Whether the cards of the cart's shelf are vertical, as everywhere else, instead of horizontal. */
  readonly isVerticalCartShelf?: boolean | undefined;
  readonly invoker?: {readonly moduleId: string; readonly resultMsg: AnswerType<AdsLoaded>} | undefined;
};

export type AdditionalOrderParams = {
  readonly currentOrderNumber: string;
  /** Id of the shipment, or 0. */
  readonly id: number;
  readonly number: string;
  readonly retailer?: unknown;
  readonly deliveryWindowInfo?: unknown;
};
