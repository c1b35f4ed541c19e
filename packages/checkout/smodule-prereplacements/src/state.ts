import type {Invoker} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {HorizontalProductCardProps} from './card';
import type {PrereplacementsItem, SelectedPrereplacement} from './server';

/** An order that is placed by its shipment; one that is being put together by its number. */
export type Target = {readonly shipmentNumber: string} | {readonly orderNumber: string};

export type PrereplacementsFlow = {
  readonly productForPrereplacement?: Product;
  /** What is being replaced, as the card showed it where the customer began. */
  readonly originalHorizontalProduct?: HorizontalProductCardProps;
};

/** A choice that the service doesn't know yet. */
export type Selection = {
  readonly target: Target;
  readonly item: PrereplacementsItem;
  readonly productId: string;
  readonly selected: readonly SelectedPrereplacement[];
  /** The request is on its way: what is chosen meanwhile follows it. */
  readonly isSent: boolean;
  /** The answer to the first request was lost. */
  readonly isRepeated?: boolean;
};

export type State = {
  readonly prereplacementsFlow: PrereplacementsFlow;
  readonly isLoadingPrereplacementsData: boolean;
  /** The customer has read what the list is for. */
  readonly isBannerProductListShown: boolean;
  readonly featureFlags: Readonly<Record<string, boolean>>;
  readonly subscribers: readonly Invoker<void>[];
  /** By the retailer's own article. */
  readonly prereplacementsData: ReadonlyMap<string, PrereplacementsItem>;
  readonly timeWhenModalCanBeShow: number;
  readonly isEnabled: boolean;
  readonly source: 'checkout' | 'postcheckout';
  /** The notice that something may run out; each shipment has its own. */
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
  /** Of which order the service was asked last. */
  readonly target?: Target | undefined;
  /** Whose goods are being replaced: meanwhile the service may be asked of another order. */
  readonly flowTarget?: Target | undefined;
  readonly selections: Readonly<Record<string, Selection>>;
  /** For this card the list of substitutes is on its way. */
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

/** Names a choice that is being saved: of what, and what for it. */
export const getSelectProcessingKey = (
  product: {readonly id: string | number},
  sku: string | number,
): string => `${product.id}-${sku}`;
