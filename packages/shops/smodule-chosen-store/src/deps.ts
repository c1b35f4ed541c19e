import type {EShippingMethodKind, ShipAddress} from '@lmco/core-utils';
import {withResolvers} from '@lmco/core-utils';
import type {ChosenStore} from './records';

export type Transfer = {
  readonly shippingAddress: ShipAddress;
  readonly shippingMethod: EShippingMethodKind;
  readonly storeId: number;
  readonly pickupStoreId: number | undefined;
  /** Missing if it hasn't loaded. */
  readonly store?: ChosenStore | undefined;
  readonly isByLink?: boolean | undefined;
};

/** Functions of the rest of the app that a selection needs. The app provides them. */
export type ModuleDeps = {
  readonly checkIsTheSameShippingAddress: (address: ShipAddress) => boolean;
  readonly checkIsTheSameShippingMethod: (method: EShippingMethodKind) => boolean;
  /** Moves the cart to the store. Resolves to whether that has worked. */
  readonly transferOrder: (transfer: Transfer) => Promise<boolean>;
  readonly navigateToStoreDetails: (
    shouldGoBack: boolean,
    restaurant: ChosenStore | undefined,
    params?: unknown,
    deeplinkEvent?: unknown,
  ) => void;
  readonly setAnalyticsCommonParams: (params: {
    readonly storeId: number;
    readonly retailerId: number;
  }) => void;
  readonly savedPickupStoreIdRepository: {readonly setSavedStoreId: (storeId: number) => unknown};
};

let providedDeps = withResolvers<ModuleDeps>();

export const setModuleDeps = (deps: ModuleDeps): void => {
  const {resolve} = providedDeps;
  providedDeps = {...providedDeps, promise: Promise.resolve(deps)};
  resolve(deps);
};

/** Waits until the app has called `setModuleDeps`. */
export const getModuleDeps = (): Promise<ModuleDeps> => providedDeps.promise;
