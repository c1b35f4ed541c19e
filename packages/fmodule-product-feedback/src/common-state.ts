import type {Product} from '@lmco/smodule-products';

type Params = Readonly<Record<string, unknown>>;

/** What the list of reviews is given when it begins. */
export type CommonState = {
  readonly analyticsParams?: Params | undefined;
  /** What the cart's events say of this screen. */
  readonly productAddedAnalyticParams?: Params | undefined;
  readonly productAddRequestSentAnalyticParams?: Params | undefined;
  /** Opened to add to an order that is placed. */
  readonly isFlowAdditionalOrderFromParams: boolean;
  /** The hint may show that amounts can be typed. */
  readonly isReadyToShowCustomInputTooltip: boolean;
};

export type Flags = {
  /** The reviewed one. */
  readonly product: Product;
  readonly storeId: number | string;
};
