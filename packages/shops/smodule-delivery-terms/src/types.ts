import type {AnswerType, Result} from '@lmco/core-runtime';

/** "by_courier" or "pickup". */
export type ShippingMethod = string;

/** How and when a store delivers. Times are as the server sends them. */
export type TermsStore = {
  readonly storeId: number;
  readonly retailerId: number;
  readonly vertical: 'grocery' | 'pharm' | 'restaurant';
  readonly defaultShippingMethod: ShippingMethod;
  readonly onDemand: boolean;
  readonly availableForPickup: boolean;
  readonly pickupStartsAt: string;
  readonly pickupEndsAt: string;
  /** The store accepts no orders, because there are more orders than couriers. */
  readonly isDisabledBySurge: boolean;
  readonly addressInfo: string;
  readonly schedule?:
    | {
        readonly openingAt?: string | undefined;
        readonly closingAt?: string | undefined;
        readonly minutesTillClosingSoon?: number | undefined;
      }
    | undefined;
  /** Who delivers: couriers of the marketplace ("service"), of the retailer ("dbs"), or both. */
  readonly storeDeliveryType: 'service' | 'dbs' | 'hybrid';
};

/** In grams, and as text: "30 кг". */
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
  /** "current", "next", or another position on the ladder. */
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

/** Current delivery price and time. All amounts are in whole roubles. */
export type StoreConditions = {
  /** "dcs" if the terms were requested for the current cart. Lists of stores contain less. */
  readonly dataSource: 'dcs' | 'list';
  /** Missing if delivery or pickup isn't possible right now. */
  readonly nextDelivery?: TermsNextDelivery | undefined;
  readonly minCartAmount: number;
  /** The response has no delivery price. Then the prices are 0, which doesn't mean that it is free. */
  readonly isPriceUnknown?: boolean;
  readonly deliveryPrice: number;
  readonly minDeliveryPrice: number;
  readonly maxDeliveryPrice: number;
  readonly minDeliveryPriceCartAmount: number;
  readonly assemblyPrice: number;
  readonly currentPriceComponents: readonly {readonly type: string; readonly price: number}[];
  /** Prices without the discount for new customers. */
  readonly customerDiff?: {readonly minDeliveryPrice: number; readonly maxDeliveryPrice: number} | undefined;
  readonly surgeOn: boolean;
  readonly isSurge: boolean;
  readonly overweight: Overweight;
  readonly serviceCharge: ServiceCharge | null;
  readonly pricingDetails: PricingDetails;
};

/** Terms of a store for one delivery method. */
export type TermsEntry = {
  readonly store: TermsStore;
  readonly conditions: StoreConditions;
  /** Terms of the time slot with the cheapest delivery. */
  readonly betterConditions?: StoreConditions | undefined;
  /** Changes with every refresh. */
  readonly refreshId: string;
  readonly refreshTimestamp: number;
  /**
   * Price of the store's products in the cart that the terms are for, in roubles. Missing for terms from a
   * list.
   */
  readonly cartTotal?: number | undefined;
};

/** Terms from a list of stores. */
export type SavedConditions = {
  readonly shippingMethod: ShippingMethod;
  readonly store: TermsStore;
  readonly storeConditions: StoreConditions;
  readonly storeConditionsBetter?: StoreConditions | undefined;
};

/**
 * Sent to the subscribers of a store when they subscribe, and after every refresh. `entry` contains the terms
 * to show. If a refresh has failed, these are the previous ones.
 */
export type StoreTermsNotification = {readonly storeId: number; readonly shippingMethod: ShippingMethod} & (
  | {readonly type: 'loading'; readonly entry?: undefined}
  | {readonly type: 'loaded'; readonly entry: TermsEntry}
  | {readonly type: 'error'; readonly entry?: TermsEntry | undefined}
);

export type StoreTermsSubscriber = {
  readonly storeId: number;
  readonly moduleId: string;
  readonly resultMsg: AnswerType<StoreTermsNotification>;
};

export type TermsErrorCode =
  | 'httpFail'
  | 'jsonFail'
  | 'dataMissFail'
  | 'unknownFail'
  /** There is neither a cart nor an order to request terms for. */
  | 'no-cart-params'
  /** The address has changed in the meantime. */
  | 'outdated'
  | 'disabled';

/** Response to the invoker of a refresh, sent exactly once. */
export type TermsAnswer = Result<TermsEntry, {readonly code: TermsErrorCode}>;

/** State of a place that shows the terms of one store. */
export type StoreConditionsState =
  | {readonly type: 'loading'; readonly storeId: number}
  | {readonly type: 'error'; readonly storeId: number}
  | ({
      readonly type: 'loaded';
      readonly storeId: number;
      readonly shippingMethod: ShippingMethod;
      readonly isRenderedAnalyticsSentMap: Readonly<Record<string, boolean>>;
      /** Instance that knows the price after the customer's bonuses. */
      readonly deliveryForVaraZizirInstanceId?: string | undefined;
      readonly isDeliveryForVaraZizirEnabled: boolean;
      readonly features: {readonly isLinearLadderEnabled: boolean};
    } & Omit<TermsEntry, 'refreshTimestamp'>);

export type LoadedStoreConditions = Extract<StoreConditionsState, {readonly type: 'loaded'}>;
