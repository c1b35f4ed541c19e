import type {Action} from '@lmco/core-models';
import {createAction, createMapper, payload} from '@lmco/core-models';
import type {Product} from '@lmco/smodule-products';
import type {CartItemsState, ChosenGroup} from './state';

export type PacksRequest = {
  readonly product: Product;
  /** The new number of packs of the variant. */
  readonly packs: number;
  readonly options?: readonly ChosenGroup[] | undefined;
  /** Called once the cart has accepted the line. */
  readonly onLineItemResolve?: (() => void) | undefined;
  readonly isPossibleShortWayBackFromPickUpStoreSelectModalAddParams?: boolean | undefined;
  readonly orderRetailer?: {readonly id: string | number} | undefined;
};

type ChangedLine = {readonly lineItemProduct: Product; readonly lineItemUuid: string};

export const setPacks = createAction('setPacks', payload<PacksRequest>());
export const removeOne = createAction(
  'removeOne',
  payload<{readonly product: Product; readonly options?: readonly ChosenGroup[]}>(),
);
export const cartItemsChanged = createAction('cartItemsChanged', payload<CartItemsState>());

// Actions for the model that embeds this one.
export const productAddRequest = createAction('productAddRequest', payload<{readonly productId: string}>());
export const productAdded = createAction('productAdded', payload<ChangedLine>());
export const productIncreased = createAction('productIncreased', payload<ChangedLine>());
export const limitExceed = createAction('limitExceed', payload<{readonly product: Product}>());

// Each of these wraps the actions of an embedded model.
export const adultMapper = createMapper<Action>()('adultMapper');
export const alcoPickupMapper = createMapper<Action>()('alcoPickupMapper');
export const prescriptionDrugPickupMapper = createMapper<Action>()('prescriptionDrugPickupMapper');
