import type {StateProvider} from '@lmco/core-runtime';

export type {
  LadderStep,
  LoadedStoreConditions,
  Overweight,
  PricingDetails,
  ServiceCharge,
  ShippingMethod,
  StoreConditions,
  StoreConditionsState,
  TermsEntry,
  TermsNextDelivery,
  TermsStore,
  WeightUnit,
} from './src/types';

/** What delivery from a store costs now, in roubles. */
export type DeliveryTerms = {
  readonly minDeliveryPrice?: number | null;
  readonly maxDeliveryPrice?: number | null;
  /** The price is raised, since there are more orders than couriers. */
  readonly surge?: unknown;
};

export type WithDeliveryTerms<Store> = Store & {readonly deliveryConditions?: DeliveryTerms | null};

export const publicDCSStorageSelectors = {
  // Awaits its feature: smodule-delivery-terms itself. Until then stores have the terms that came with their list.
  mergeDeliveryTermsToStores: <Store extends object>(
    stores: readonly Store[],
    _provider: StateProvider,
  ): readonly WithDeliveryTerms<Store>[] => stores as readonly WithDeliveryTerms<Store>[],
};
