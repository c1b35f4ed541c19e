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
  /** What the customer comes for: a store that hasn't got it isn't selected. */
  readonly product?: Product | undefined;
  /** Is answered once, when the selection has ended. */
  readonly invoker: Invoker<PickupStoreSelection>;
  /** Opens the store once it is selected. */
  readonly needNavigateToDetails?: boolean | undefined;
  readonly analyticsParams?: Readonly<Record<string, unknown>> | undefined;
  /** The category from which the customer came. */
  readonly storeType?: string | undefined;
  /** The customer only wants to add goods that aren't delivered, and goes back to them. */
  readonly isShortAlcoFlow?: boolean | undefined;
};

export const pickupStoreSelect = lateModule<Msg, State>('pickup-store-select', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = pickupStoreSelect;
