import type {Invoker} from '@lmco/core-runtime';
import {lateModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Product} from '@lmco/smodule-products';
import type {Msg} from './messages';
import type {State} from './state';

export type PickupStoreSelection = {readonly isPickupStoreSelected: boolean};

export type PickupStoreRequest = {
  readonly storeId: number;
  readonly shippingAddress: ShipAddress;
  readonly shippingMethod: 'pickup';
  /** The product to pick up. A store that doesn't have it isn't selected. */
  readonly product?: Product | undefined;
  /** Gets one response when the selection has ended. */
  readonly invoker: Invoker<PickupStoreSelection>;
  /** Whether to open the store after it is selected. */
  readonly needNavigateToDetails?: boolean | undefined;
  readonly analyticsParams?: Readonly<Record<string, unknown>> | undefined;
  /** The category that the customer came from. */
  readonly storeType?: string | undefined;
  /** Whether the customer only adds a product that can't be delivered and then returns to it. */
  readonly isShortAlcoFlow?: boolean | undefined;
};

export const pickupStoreSelect = lateModule<Msg, State>('pickup-store-select', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = pickupStoreSelect;
