import * as z from '@lmco/core-schema';
import {MetaSchema} from '@lmco/core-utils';
import {ListedProductDTOSchema} from '@lmco/smodule-product-list-paginator';
import {StoreDTOSchema} from '@lmco/smodule-stores';

const text = z.nullish(z.string());
const mark = z.nullish(z.boolean());
const amount = z.nullish(z.number());

/** Which shops are looked through: "Все", "Магазины". */
const VerticalFilterSchema = z.object({
  code: z.string(),
  name: z.string(),
  storeLabels: z.array(z.string()),
});
export type VerticalFilter = z.infer<typeof VerticalFilterSchema>;

export const VerticalLabelsHttpSchema = {
  key: 'multisearchVerticalLabels',
  shape: z.object({verticalFilters: z.whatFits(VerticalFilterSchema)}),
};
export type VerticalLabelsAnswer = z.infer<typeof VerticalLabelsHttpSchema.shape>;

const FoundStoreSchema = z.extend(StoreDTOSchema, {
  uuid: z.string(),
  /** From which sum on it takes orders. */
  orderValue: amount,
  meta: z.catch(
    z.object({
      /** The customer has typed its name. */
      foundByRetailerName: mark,
      /** These goods are called otherwise than what was typed. */
      withSpellcheck: mark,
      /** So many goods fit in all. */
      totalCount: amount,
    }),
    {},
  ),
});

/** What the search was taken for. */
const SpellcheckSchema = z.object({
  originalQuery: z.string(),
  correctedQuery: z.string(),
  isSoft: z.optional(z.boolean()),
});

const MultiSearchMetaSchema = z.extend(MetaSchema, {
  appliedFeatures: z.catch(z.array(z.object({name: z.string()})), []),
  /** What the query is about, as the service sees it. */
  queryClassifier: text,
  searchSessionUuid: text,
  searchRequestUuid: text,
  spellcheck: z.catch(z.nullish(SpellcheckSchema), undefined),
});
export type MultiSearchMeta = z.infer<typeof MultiSearchMetaSchema>;

export const StoresWithProductsHttpSchema = {
  key: 'StoresWithProducts',
  shape: z.object({
    stores: z.whatFits(FoundStoreSchema),
    /** By the stores' uuids. */
    products: z.record(z.string(), z.catch(z.whatFits(ListedProductDTOSchema), [])),
    meta: MultiSearchMetaSchema,
  }),
};
export type StoresWithProductsAnswer = z.infer<typeof StoresWithProductsHttpSchema.shape>;
