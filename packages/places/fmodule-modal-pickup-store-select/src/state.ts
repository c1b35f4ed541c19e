import type {City} from '@lmco/smodule-pickup-city-select';
import type {PaginationState} from '@lmco/utils-paginator';
import type {PickupStoresAnswer} from './server';

export type StoresState = PaginationState<PickupStoresAnswer>;

export type State = {
  /** The store that is selected now. */
  readonly storeId?: number | undefined;
  readonly isCommitingSelectStore: boolean;
  /** The store that is being selected. */
  readonly pickedStoreId?: number | undefined;
  readonly retailerId: number;
  readonly shippingMethod: string;
  readonly stores: StoresState;
  /**
   * Whether the next page has failed to load. Only the customer can retry, because reaching the end of the
   * list would retry forever.
   */
  readonly isNextPageFailed?: boolean;
  /**
   * The city of the stores. If the opener only passes an id, the name is empty until the stores are loaded.
   */
  readonly city: City;
};
