import type {AnswerType, Result} from '@lmco/core-runtime';

/** "by_courier" or "pickup". */
export type ShippingMethod = string;

/** How a store delivers, and when. Times are the service's. */
export type TermsStore = {
  readonly storeId: number;
  readonly retailerId: number;
  readonly vertical: 'grocery' | 'pharm' | 'restaurant';
  readonly defaultShippingMethod: ShippingMethod;
  readonly onDemand: boolean;
  readonly availableForPickup: boolean;
  readonly pickupStartsAt: string;
  readonly pickupEndsAt: string;
  /** There are more orders than couriers, so it takes none. */
  readonly isDisabledBySurge: boolean;
  readonly addressInfo: string;
  readonly schedule?:
    | {
        readonly openingAt?: string | undefined;
        readonly closingAt?: string | undefined;
        readonly minutesTillClosingSoon?: number | undefined;
      }
    | undefined;
  /** By the service's couriers, by the retailer's own, or by both. */
  readonly storeDeliveryType: 'service' | 'dbs' | 'hybrid';
};

/** Grams, and the same as a text: "30 кг". */
export type WeightUnit = {readonly value: number; readonly valueText: string};

export type Overweight = {readonly price: number} & (
  | {readonly isOverload: false}
  | {readonly isOverload: true; readonly limit: WeightUnit; readonly toRemove: WeightUnit}
);

export type ServiceCharge = {
  readonly price: number;
  readonly percent: number;
  readonly minPrice: number;
  readonly maxPrice: number;
};

export type LadderStep = {
  readonly moneyFrom: number;
  readonly moneyTo: number;
  readonly deliveryOnlyPrice: number;
  readonly deliveryPrice: number;
  readonly assemblyPrice: number;
  readonly lackPrice: number;
  /** "current", "next", or another place on the ladder. */
  readonly step: string;
};

export type PricingDetails =
  | {
      readonly strategy: 'ladder';
      readonly steps: readonly LadderStep[];
      readonly segments: readonly {
        readonly progress: number;
        readonly left: LadderStep;
        readonly right: LadderStep;
      }[];
      /** From 0 to 100. */
      readonly progress: number;
    }
  | {
      readonly strategy: 'linear';
      readonly types: readonly {
        readonly type: string;
        readonly startMinCart: number;
        readonly startPrice: number;
        readonly stepPrice: number;
        readonly cartStep: number;
        readonly newcomerDiff: number;
      }[];
      readonly steps: readonly {readonly cartAmount: number; readonly price: number}[];
      readonly startDecreasingCartAmount: number;
    }
  | {readonly strategy: 'unknown'};

export type TermsNextDelivery = {
  /** "on_demand", "courier", "express_delivery", "pickup"… */
  readonly kind: string;
  readonly startsAt: string;
  readonly endsAt: string;
  readonly estimateMinutesMin: number;
  readonly estimateMinutesMax: number;
  readonly maxWeightText?: string | undefined;
};

/** What delivery costs now, and when it comes. All sums are whole roubles. */
export type StoreConditions = {
  /** "dcs" if they were asked for with the cart at hand; lists of stores know less. */
  readonly dataSource: 'dcs' | 'list';
  /** Missing when the store can't deliver, or hand over, right now. */
  readonly nextDelivery?: TermsNextDelivery | undefined;
  readonly minCartAmount: number;
  readonly deliveryPrice: number;
  readonly minDeliveryPrice: number;
  readonly maxDeliveryPrice: number;
  readonly minDeliveryPriceCartAmount: number;
  readonly assemblyPrice: number;
  readonly currentPriceComponents: readonly {readonly type: string; readonly price: number}[];
  /** The prices without a newcomer's discount. */
  readonly customerDiff?: {readonly minDeliveryPrice: number; readonly maxDeliveryPrice: number} | undefined;
  readonly surgeOn: boolean;
  readonly isSurge: boolean;
  readonly overweight: Overweight;
  readonly serviceCharge: ServiceCharge | null;
  readonly pricingDetails: PricingDetails;
};

/** The terms of a store for one way of shipping. */
export type TermsEntry = {
  readonly store: TermsStore;
  readonly conditions: StoreConditions;
  /** Those of the cheapest window. */
  readonly betterConditions?: StoreConditions | undefined;
  /** Another one after every refresh. */
  readonly refreshId: string;
  readonly refreshTimestamp: number;
  /** The sum of the store's goods in the cart for which they hold, in roubles; lists of stores don't know it. */
  readonly cartTotal?: number | undefined;
};

/** Terms that came with a list of stores. */
export type SavedConditions = {
  readonly shippingMethod: ShippingMethod;
  readonly store: TermsStore;
  readonly storeConditions: StoreConditions;
  readonly storeConditionsBetter?: StoreConditions | undefined;
};

/**
 * What subscribers hear of their store: at once when they subscribe, and after every refresh. `entry` is what to show;
 * when a refresh fails and there was something before, it stays.
 */
export type StoreTermsNews = {readonly storeId: number; readonly shippingMethod: ShippingMethod} & (
  | {readonly type: 'loading'; readonly entry?: undefined}
  | {readonly type: 'loaded'; readonly entry: TermsEntry}
  | {readonly type: 'error'; readonly entry?: TermsEntry | undefined}
);

export type StoreTermsSubscriber = {
  readonly storeId: number;
  readonly moduleId: string;
  readonly resultMsg: AnswerType<StoreTermsNews>;
};

export type TermsErrorCode =
  | 'httpFail'
  | 'jsonFail'
  | 'dataMissFail'
  | 'unknownFail'
  /** There is neither a cart nor an order to ask for. */
  | 'no-cart-params'
  /** The address has changed meanwhile. */
  | 'outdated'
  | 'disabled';

/** What whoever asked for a refresh gets, exactly once. */
export type TermsAnswer = Result<TermsEntry, {readonly code: TermsErrorCode}>;

/** What a place that shows one store's terms holds. */
export type StoreConditionsState =
  | {readonly type: 'loading'; readonly storeId: number}
  | {readonly type: 'error'; readonly storeId: number}
  | ({
      readonly type: 'loaded';
      readonly storeId: number;
      readonly shippingMethod: ShippingMethod;
      readonly isRenderedAnalyticsSentMap: Readonly<Record<string, boolean>>;
      /** Who knows what the customer's bonuses would leave of the price. */
      readonly deliveryForVaraZizirInstanceId?: string | undefined;
      readonly isDeliveryForVaraZizirEnabled: boolean;
      readonly features: {readonly isLinearLadderEnabled: boolean};
    } & Omit<TermsEntry, 'refreshTimestamp'>);

export type LoadedStoreConditions = Extract<StoreConditionsState, {readonly type: 'loaded'}>;
