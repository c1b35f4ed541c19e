import * as z from '@lmco/core-schema';
import {HttpErrorImpl} from '@lmco/smodule-http';
import {ProductDTOSchema} from '@lmco/smodule-products';

const id = z.mapped(z.union([z.string(), z.number()]), String);
const text = z.nullish(z.string());

/** The options that were chosen for a dish. */
const SelectedOptionSchema = z.object({
  id: z.string(),
  title: z.string(),
  items: z.array(z.object({name: z.string(), sku: z.string(), price: z.nullish(z.number())})),
});

const ProductToRepeatSchema = z.extend(ProductDTOSchema, {
  priceType: z.mapped(z.string(), type => type.toLowerCase()),
  // The response contains the store only once, for all products.
  storeId: z.optional(z.number()),
  unitPrice: z.optional(z.number()),
  originalUnitPrice: z.optional(z.number()),
});

export const RepeatOrderProductListHttpSchema = {
  key: 'RepeatOrderProductListResponse',
  shape: z.object({
    data: z.object({
      orderNumber: z.string(),
      orderState: text,
      shipmentNumber: z.string(),
      shipmentState: text,
      shippingMethodKind: text,
      /** A message for the customer once the products are in the cart. */
      detail: text,
      store: z.object({id, retailer: z.object({id, name: text, vertical: text})}),
      itemsToRepeat: z.validItems(
        z.object({
          product: ProductToRepeatSchema,
          packs: z.number(),
          selectedOptions: z.catch(z.array(SelectedOptionSchema), []),
        }),
      ),
    }),
  }),
};
export type RepeatAnswer = z.infer<typeof RepeatOrderProductListHttpSchema.shape>;
export type ItemToRepeat = RepeatAnswer['data']['itemsToRepeat'][number];

/** The result for each product. */
export const BatchHttpSchema = {
  key: 'repeatOrderItems',
  shape: z.object({data: z.object({items: z.array(z.object({result: z.string()}))})}),
};
export type BatchAnswer = z.infer<typeof BatchHttpSchema.shape>;

const FailureSchema = z.object({error: z.object({detail: z.string()})});

/** Returns why there is nothing to repeat, if the server explains it. */
export const readFailureDetail = (error: Error): string | undefined =>
  z.readJSON(FailureSchema, error instanceof HttpErrorImpl ? error.body : '')?.error.detail || undefined;
