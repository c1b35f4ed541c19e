import type {Action} from '@lmco/core-models';
import {createAction, createMapper, payload} from '@lmco/core-models';
import type {Product} from '@lmco/smodule-products';
import type {CartItemsState, ChosenGroup} from './state';

export type PacksRequest = {
  readonly product: Product;
  /** The new total of the variant. */
  readonly packs: number;
  readonly options?: readonly ChosenGroup[] | undefined;
  /** Runs once the cart has taken the line. */
  readonly onLineItemResolve?: (() => void) | undefined;
  readonly isPossibleShortWayBackFromPickUpStoreSelectModalAddParams?: boolean | undefined;
  readonly orderRetailer?: {readonly id: string | number} | undefined;
};

type Outcome = {readonly lineItemProduct: Product; readonly lineItemUuid: string};

export const setPacks = createAction('setPacks', payload<PacksRequest>());
export const removeOne = createAction(
  'removeOne',
  payload<{readonly product: Product; readonly options?: readonly ChosenGroup[]}>(),
);
export const cartItemsChanged = createAction('cartItemsChanged', payload<CartItemsState>());

// What whoever embeds the model hears of.
export const productAddRequest = createAction('productAddRequest', payload<{readonly productId: string}>());
export const productAdded = createAction('productAdded', payload<Outcome>());
export const productIncreased = createAction('productIncreased', payload<Outcome>());
export const limitExceed = createAction('limitExceed', payload<{readonly product: Product}>());

// Each carries an action of an embedded model.
export const adultMapper = createMapper<Action>()('adultMapper');
export const alcoPickupMapper = createMapper<Action>()('alcoPickupMapper');
export const prescriptionDrugPickupMapper = createMapper<Action>()('prescriptionDrugPickupMapper');
