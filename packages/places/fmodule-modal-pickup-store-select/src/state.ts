import type {City} from '@lmco/smodule-pickup-city-select';
import type {PaginationState} from '@lmco/utils-paginator';
import type {PickupStoresAnswer} from './server';

export type StoresState = PaginationState<PickupStoresAnswer>;

export type State = {
  /** The store that the customer has now. */
  readonly storeId?: number | undefined;
  readonly isCommitingSelectStore: boolean;
  /** The one whose choice is being committed. */
  readonly pickedStoreId?: number | undefined;
  readonly retailerId: number;
  readonly shippingMethod: string;
  readonly stores: StoresState;
  /** The next page didn't come. Only the customer asks for it again: the list's end would do so for ever. */
  readonly isMoreLost?: boolean;
  /** Where stores are listed; one that the opener names only by its id has no name until its stores are there. */
  readonly city: City;
};
