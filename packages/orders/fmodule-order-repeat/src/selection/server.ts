import * as z from '@lmco/core-schema';
import {HttpErrorImpl} from '@lmco/smodule-http';
import {ProductDTOSchema} from '@lmco/smodule-products';

const id = z.mapped(z.union([z.string(), z.number()]), String);
const text = z.nullish(z.string());

/** What was chosen with a dish. */
const SelectedOptionSchema = z.object({
  id: z.string(),
  title: z.string(),
  items: z.array(z.object({name: z.string(), sku: z.string(), price: z.nullish(z.number())})),
});

const ProductToRepeatSchema = z.extend(ProductDTOSchema, {
  priceType: z.mapped(z.string(), type => type.toLowerCase()),
  // The store is told once for all.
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
      /** What the customer should know once the goods are in the cart. */
      detail: text,
      store: z.object({id, retailer: z.object({id, name: text, vertical: text})}),
      itemsToRepeat: z.whatFits(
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

/** What came of each line. */
export const BatchHttpSchema = {
  key: 'repeatOrderItems',
  shape: z.object({data: z.object({items: z.array(z.object({result: z.string()}))})}),
};
export type BatchAnswer = z.infer<typeof BatchHttpSchema.shape>;

const FailureSchema = z.object({error: z.object({detail: z.string()})});

/** Why there is nothing to repeat, where the service says so. */
export const readFailureDetail = (error: Error): string | undefined =>
  z.readJSON(FailureSchema, error instanceof HttpErrorImpl ? error.body : '')?.error.detail || undefined;
