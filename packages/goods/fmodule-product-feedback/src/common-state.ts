import type {AdditionalOrderParams} from '@lmco/smodule-additional-order';
import type {Product} from '@lmco/smodule-products';

type Params = Readonly<Record<string, unknown>>;

/** What the module is given when it begins. */
export type CommonState = {
  /** The newer rules: who has only given stars may still write. */
  readonly isReviewsCatalogEnabled: boolean;
  readonly analyticsParams?: Params | undefined;
  /** What the cart's events say of this screen. */
  readonly productAddedAnalyticParams?: Params | undefined;
  readonly productAddRequestSentAnalyticParams?: Params | undefined;
  /** Opened to add to an order that is placed. */
  readonly isFlowAdditionalOrderFromParams: boolean;
  /** The customer scans goods in the shop and pays on the phone. */
  readonly isSpgProductStack: boolean;
  /** The hint may show that amounts can be typed. */
  readonly isReadyToShowCustomInputTooltip: boolean;
};

export type Flags = {
  /** The reviewed one. */
  readonly product: Product;
  readonly storeId: number | string;
  readonly retailerId?: number | string | null | undefined;
  readonly promoId?: number | string | undefined;
  /** Both are set where the product was opened for a review with this score. */
  readonly score?: number | undefined;
  readonly isFeedback?: boolean | undefined;
  /** The order to add to; without it, the one whose shop is open. */
  readonly additionalOrderParams?: AdditionalOrderParams | undefined;
  readonly allReviewsData?:
    | {readonly isProductCardOpenedFromProductsFeedbackCarousel?: boolean | undefined}
    | undefined;
} & Partial<Omit<CommonState, 'isReviewsCatalogEnabled' | 'isReadyToShowCustomInputTooltip'>>;
