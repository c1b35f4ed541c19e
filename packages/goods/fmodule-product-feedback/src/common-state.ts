import type {AdditionalOrderParams} from '@lmco/smodule-additional-order';
import type {Product} from '@lmco/smodule-products';

type Params = Readonly<Record<string, unknown>>;

/** The parameters that the module was started with. */
export type CommonState = {
  /** Whether the newer rules apply: a customer who has only given stars can still write a review. */
  readonly isReviewsCatalogEnabled: boolean;
  readonly analyticsParams?: Params | undefined;
  /** Analytics parameters for products that are added to the cart on this screen. */
  readonly productAddedAnalyticParams?: Params | undefined;
  readonly productAddRequestSentAnalyticParams?: Params | undefined;
  /** Whether the screen was opened to add products to an order that is already placed. */
  readonly isFlowAdditionalOrderFromParams: boolean;
  /** Whether the customer scans products in the store and pays in the app. */
  readonly isSpgProductStack: boolean;
  /** Whether the tooltip may show that amounts can be typed. */
  readonly isReadyToShowCustomInputTooltip: boolean;
};

export type Flags = {
  /** The reviewed product. */
  readonly product: Product;
  readonly storeId: number | string;
  readonly retailerId?: number | string | null | undefined;
  readonly promoId?: number | string | undefined;
  /** Both are set if the product was opened to write a review with this score. */
  readonly score?: number | undefined;
  readonly isFeedback?: boolean | undefined;
  /** The placed order to add to. If it is missing, the order from the open store is used. */
  readonly additionalOrderParams?: AdditionalOrderParams | undefined;
  readonly allReviewsData?:
    | {readonly isProductCardOpenedFromProductsFeedbackCarousel?: boolean | undefined}
    | undefined;
} & Partial<Omit<CommonState, 'isReviewsCatalogEnabled' | 'isReadyToShowCustomInputTooltip'>>;
