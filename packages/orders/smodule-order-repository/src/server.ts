import * as z from '@lmco/core-schema';
import {CurrentOrderDTOSchema, LineItemDTOSchema} from '@lmco/smodule-current-order';

export const OrderHttpSchema = {key: 'Order', shape: z.object({order: CurrentOrderDTOSchema})};
export const LineItemHttpSchema = {key: 'OrderLineItem', shape: z.object({lineItem: LineItemDTOSchema})};
/** A new customer has no previous order. */
export const PreviousOrderHttpSchema = {
  key: 'PreviousOrder',
  shape: z.object({order: z.nullish(CurrentOrderDTOSchema)}),
};
