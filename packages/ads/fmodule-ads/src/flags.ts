import type {AnswerType} from '@lmco/core-runtime';
import type {Placement} from '@lmco/smodule-ads-root';
import type {ShelfCreative} from './shelf/server';

/** Told after each answer, and when the height changes. */
export type AdsLoaded = {
  readonly isLoaded: boolean;
  readonly isDisposed: boolean;
  readonly height: number;
  readonly instanceID: string;
};

export type AdsTerms = {readonly shippingMethodKind?: 'by_courier' | 'pickup' | undefined};

/** With what a placement starts. */
export type AdsFlags = AdsTerms & {
  readonly placement: Placement;
  /** Later changes come by `setIsAdsComponentOnScreen`. */
  readonly isOnScreen?: boolean | undefined;
  readonly storeId?: number | string | undefined;
  readonly categoryId?: number | string | undefined;
  readonly searchQuery?: string | undefined;
  readonly brandPageId?: number | string | undefined;
  /** Of the page of an order. */
  readonly orderId?: string | undefined;
  /** What a shelf shows, where somebody has asked for it already. */
  readonly creatives?: readonly ShelfCreative[] | undefined;
  /** Each of some advertisements is shown once: those that this customer has had. */
  readonly shownCreatives?: readonly string[] | undefined;
  /** On its page, for analytics. */
  readonly placementPosition?: number | undefined;
  /** The order into which a shelf's products go. */
  readonly additionalOrderParams?: AdditionalOrderParams | undefined;
  /** Room that is left from the start where there was something to show last time. */
  readonly initialHeight?: number | undefined;
  /** The cards of a cart's shelf stand, as everywhere else, in place of lying. */
  readonly isVerticalCartShelf?: boolean | undefined;
  readonly invoker?: {readonly moduleId: string; readonly resultMsg: AnswerType<AdsLoaded>} | undefined;
};

export type AdditionalOrderParams = {
  readonly currentOrderNumber: string;
  /** Of the shipment; 0 when there is none. */
  readonly id: number;
  readonly number: string;
  readonly retailer?: unknown;
  readonly deliveryWindowInfo?: unknown;
};
