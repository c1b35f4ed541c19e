import type {EShippingMethodKind, ShipAddress} from '@lmco/core-utils';
import {withResolvers} from '@lmco/core-utils';
import type {ChosenStore} from './records';

export type Transfer = {
  readonly shippingAddress: ShipAddress;
  readonly shippingMethod: EShippingMethodKind;
  readonly storeId: number;
  readonly pickupStoreId: number | undefined;
  /** As far as it is known. */
  readonly store?: ChosenStore | undefined;
  readonly isByLink?: boolean | undefined;
};

/** What a selection does with the rest of the app, which is given by the app itself. */
export type ModuleDeps = {
  readonly checkIsTheSameShippingAddress: (address: ShipAddress) => boolean;
  readonly checkIsTheSameShippingMethod: (method: EShippingMethodKind) => boolean;
  /** Has the cart go there; gives whether it does now. */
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

let given = withResolvers<ModuleDeps>();

export const setModuleDeps = (deps: ModuleDeps): void => {
  const {resolve} = given;
  given = {...given, promise: Promise.resolve(deps)};
  resolve(deps);
};

/** A selection made before the app has given them waits. */
export const getModuleDeps = (): Promise<ModuleDeps> => given.promise;
