import * as z from '@lmco/core-schema';
import {MetaSchema} from '@lmco/core-utils';
import {ListedProductDTOSchema} from '@lmco/smodule-product-list-paginator';
import {StoreDTOSchema} from '@lmco/smodule-stores';

const text = z.nullish(z.string());
const mark = z.nullish(z.boolean());
const amount = z.nullish(z.number());

/** Filter by the kind of stores, for example "Все" or "Магазины". */
const VerticalFilterSchema = z.object({
  code: z.string(),
  name: z.string(),
  storeLabels: z.array(z.string()),
});
export type VerticalFilter = z.infer<typeof VerticalFilterSchema>;

export const VerticalLabelsHttpSchema = {
  key: 'multisearchVerticalLabels',
  shape: z.object({verticalFilters: z.validItems(VerticalFilterSchema)}),
};
export type VerticalLabelsAnswer = z.infer<typeof VerticalLabelsHttpSchema.shape>;

const FoundStoreSchema = z.extend(StoreDTOSchema, {
  uuid: z.string(),
  /** Minimum total of an order. */
  orderValue: amount,
  meta: z.catch(
    z.object({
      /** The customer has typed the store's name. */
      foundByRetailerName: mark,
      /** The products match a corrected spelling of the query. */
      withSpellcheck: mark,
      /** Total number of matching products. */
      totalCount: amount,
    }),
    {},
  ),
});

/** Correction of the query's spelling. */
const SpellcheckSchema = z.object({
  originalQuery: z.string(),
  correctedQuery: z.string(),
  isSoft: z.optional(z.boolean()),
});

const MultiSearchMetaSchema = z.extend(MetaSchema, {
  appliedFeatures: z.catch(z.array(z.object({name: z.string()})), []),
  /** Topic of the query, as detected by the server. */
  queryClassifier: text,
  searchSessionUuid: text,
  searchRequestUuid: text,
  spellcheck: z.catch(z.nullish(SpellcheckSchema), undefined),
});
export type MultiSearchMeta = z.infer<typeof MultiSearchMetaSchema>;

export const StoresWithProductsHttpSchema = {
  key: 'StoresWithProducts',
  shape: z.object({
    stores: z.validItems(FoundStoreSchema),
    /** By the uuid of the store. */
    products: z.record(z.string(), z.catch(z.validItems(ListedProductDTOSchema), [])),
    meta: MultiSearchMetaSchema,
  }),
};
export type StoresWithProductsAnswer = z.infer<typeof StoresWithProductsHttpSchema.shape>;
