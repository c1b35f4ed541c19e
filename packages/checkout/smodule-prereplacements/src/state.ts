import type {Invoker} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {HorizontalProductCardProps} from './card';
import type {PrereplacementsItem, SelectedPrereplacement} from './server';

/** A placed order is identified by its shipment, an order in the checkout by its number. */
export type Target = {readonly shipmentNumber: string} | {readonly orderNumber: string};

export type PrereplacementsFlow = {
  readonly productForPrereplacement?: Product;
  /** The product to replace, as the card showed it where the customer started. */
  readonly originalHorizontalProduct?: HorizontalProductCardProps;
};

/** A choice that isn't saved on the server yet. */
export type Selection = {
  readonly target: Target;
  readonly item: PrereplacementsItem;
  readonly productId: string;
  readonly selected: readonly SelectedPrereplacement[];
  /** The request is running. A newer choice is sent after it. */
  readonly isSent: boolean;
  /** The response to the first request was lost. */
  readonly isRepeated?: boolean;
};

export type State = {
  readonly prereplacementsFlow: PrereplacementsFlow;
  readonly isLoadingPrereplacementsData: boolean;
  /** The customer has read what the list is for. */
  readonly isBannerProductListShown: boolean;
  readonly featureFlags: Readonly<Record<string, boolean>>;
  readonly subscribers: readonly Invoker<void>[];
  /** By `retailerSku`. */
  readonly prereplacementsData: ReadonlyMap<string, PrereplacementsItem>;
  readonly timeWhenModalCanBeShow: number;
  readonly isEnabled: boolean;
  readonly source: 'checkout' | 'postcheckout';
  /** The message that some goods may run out. Each shipment has its own. */
  readonly modalData: {
    readonly modalId: string;
    readonly viewedModalIds: readonly string[];
    readonly isFirstView: boolean;
  };
  readonly isNewPreReplacementFlowEnabled: boolean;
  readonly isPrereplacementRescEnabled: boolean;
  readonly isPostorderingForcedRiskBottomSheetEnabled: boolean;
  /** By `getSelectProcessingKey`. */
  readonly isSelectProcessingBySku: Readonly<Record<string, boolean>>;
  /** The order of the last request to the server. */
  readonly target?: Target | undefined;
  /** The order whose goods are being replaced. Meanwhile, the server may be asked about another order. */
  readonly flowTarget?: Target | undefined;
  readonly selections: Readonly<Record<string, Selection>>;
  /** The product whose list of substitutes is loading. */
  readonly openingProductId?: string | undefined;
};

export const makeInitialState = ({
  isEnabled = true,
  isNewPreReplacementFlowEnabled = true,
  isPrereplacementRescEnabled = false,
  isPostorderingForcedRiskBottomSheetEnabled = false,
}: Partial<State> = {}): State => ({
  prereplacementsFlow: {},
  isLoadingPrereplacementsData: false,
  isBannerProductListShown: false,
  featureFlags: {},
  subscribers: [],
  prereplacementsData: new Map(),
  timeWhenModalCanBeShow: 0,
  isEnabled,
  source: 'checkout',
  modalData: {modalId: '', viewedModalIds: [], isFirstView: true},
  isNewPreReplacementFlowEnabled,
  isPrereplacementRescEnabled,
  isPostorderingForcedRiskBottomSheetEnabled,
  isSelectProcessingBySku: {},
  selections: {},
});

export const toSelectedPrereplacement = (product: Product): SelectedPrereplacement => {
  const {miniUrl = '', smallUrl = ''} = product.images[0] ?? {};
  return {
    miniImageUrl: miniUrl,
    smallImageUrl: smallUrl,
    name: product.name,
    priceType: product.priceType,
    unitPrice: product.originalUnitPrice,
    retailerSku: product.retailerSku,
    productId: product.id,
    productSku: product.sku,
  };
};

/** Returns the key of a choice that is being saved: the product, and its substitute. */
export const getSelectProcessingKey = (
  product: {readonly id: string | number},
  sku: string | number,
): string => `${product.id}-${sku}`;
