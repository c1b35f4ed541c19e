import * as z from '@lmco/core-schema';
import {ProductDTOSchema} from '@lmco/smodule-products';

const text = z.nullish(z.string());
const number = z.nullish(z.number());

/** For fields where nobody tells a missing value from `null`. */
const maybe = <Out>(schema: z.Schema<Out, boolean>) =>
  z.mapped(z.nullish(schema), (value): Out | undefined => value ?? undefined);

/** What was chosen with a dish. */
const SelectedOptionSchema = z.object({
  id: z.string(),
  title: z.string(),
  items: z.array(z.object({name: z.string(), sku: z.string(), price: number})),
});

export const LineItemDTOSchema = z.object({
  id: z.number(),
  uuid: z.string(),
  product: ProductDTOSchema,
  selectedOptions: z.catch(z.array(SelectedOptionSchema), []),
  packs: z.number(),
  /** Kilograms of weighed goods, packs of all others. */
  quantity: z.number(),
  unitQuantity: z.number(),
  /** Roubles. */
  total: z.number(),
  discount: z.number(),
});

/** Other retailers' orders may know less of where they go. */
export const OrderAddressSchema = z.object({
  city: text,
  cityId: text,
  street: text,
  building: text,
  lat: z.number(),
  lon: z.number(),
  fullAddress: text,
  entrance: text,
  floor: text,
  apartment: text,
  comments: text,
  doorPhone: text,
  deliveryToDoor: z.nullish(z.boolean()),
  phone: text,
});

/** What comes from one store. */
export const CurrentShipmentDTOSchema = z.object({
  number: z.string(),
  storeId: maybe(z.number()),
  retailer: z.object({id: z.number(), slug: z.string(), name: z.string()}),
  lineItems: z.array(LineItemDTOSchema),
  state: text,
  /** The one that the checkout is for. */
  checkout: maybe(z.boolean()),
  alerts: z.nullish(z.array(z.object({type: z.string()}))),
  vertical: maybe(z.string()),
});

export const OrderDTOSchema = z.object({
  number: z.string(),
  uuid: z.string(),
  /** One that can't be found on the map is none. */
  address: z.catch(z.nullish(OrderAddressSchema), null),
  shippingMethodKind: z.mapped(z.string(), kind => kind.toLowerCase()),
  /** Roubles. */
  total: z.number(),
  promotionCodes: z.catch(z.array(z.object({value: z.string(), description: text})), []),
});

export const CurrentOrderDTOSchema = z.extend(OrderDTOSchema, {
  company: z.nullish(z.object({id: z.number(), name: text})),
  shipments: z.array(CurrentShipmentDTOSchema),
  varaZizirTotal: number,
});

const OrderMetaSchema = z.object({orderChanged: z.boolean()});

export const OrderResponseSchema = z.object({
  order: CurrentOrderDTOSchema,
  meta: z.nullish(OrderMetaSchema),
});

export const OrderHttpSchema = {key: 'CurrentOrder', shape: OrderResponseSchema};
export const LineItemHttpSchema = {key: 'LineItem', shape: z.object({lineItem: LineItemDTOSchema})};
/** Nobody needs what is said of a line that is gone. */
export const DeleteLineItemHttpSchema = {
  key: 'DeleteLineItem',
  shape: z.object({lineItem: z.optional(LineItemDTOSchema)}),
};

export type LineItemDTO = z.infer<typeof LineItemDTOSchema>;
export type OrderAddress = z.infer<typeof OrderAddressSchema>;
export type CurrentOrderDTO = z.infer<typeof CurrentOrderDTOSchema>;
export type OrderMeta = z.infer<typeof OrderMetaSchema>;
export type OrderAnswer = z.infer<typeof OrderResponseSchema>;
export type LineItemAnswer = z.infer<typeof DeleteLineItemHttpSchema.shape>;
