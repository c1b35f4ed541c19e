import * as z from '@lmco/core-schema';
import {FacetSchema, SortSchema} from '@lmco/smodule-product-facets';
import {ProductDTOSchema, PromoBadgeDTOSchema} from '@lmco/smodule-products';
import {AdsMetaSchema} from '@lmco/smodule-recommendations';

const text = z.nullish(z.string());
const number = z.nullish(z.number());

const ListedStoreSchema = z.object({
  id: z.number(),
  nextDelivery: z.nullish(
    z.object({
      id: z.nullish(z.union([z.number(), z.string()])),
      kind: text,
      startsAt: text,
      summary: text,
      estimateMinutesMin: number,
      estimateMinutesMax: number,
    }),
  ),
});
export type ListedStoreDTO = z.infer<typeof ListedStoreSchema>;

const ListedRetailerSchema = z.object({
  id: z.number(),
  name: text,
  appearance: z.nullish(z.object({miniLogoImage: text})),
});

/** A product with what lists of several shops tell of its store. */
export const ListedProductDTOSchema = z.extend(ProductDTOSchema, {
  type: z.optional(z.enum(['product', 'restaurant'])),
  storeId: number,
  store: z.nullish(ListedStoreSchema),
  retailer: z.nullish(ListedRetailerSchema),
  /** Costs less until midnight. */
  isProductOfTheDay: z.optional(z.boolean()),
  /** How the advertiser hears of it. */
  adsMeta: z.optional(z.catch(AdsMetaSchema, undefined)),
});
export type ListedProductDTO = z.infer<typeof ListedProductDTOSchema>;

/** What may stand between the products. */
const InsertSchema = z.object({
  type: z.literal('productFeedbackCarousel'),
  /** What the customer has bought and could rate. */
  items: z.catch(
    z.whatFits(
      z.object({
        offerId: z.union([z.string(), z.number()]),
        title: text,
        image: text,
        score: number,
        sku: z.string(),
        storeId: z.number(),
      }),
    ),
    [],
  ),
});
export type RatedProductDTO = z.infer<typeof InsertSchema>['items'][number];

/** What a search was taken for. */
const SpellcheckSchema = z.object({
  originalQuery: z.string(),
  correctedQuery: z.string(),
  /** Nothing fits the whole query: these goods fit a part of it. */
  isSoft: z.optional(z.boolean()),
});
export type Spellcheck = z.infer<typeof SpellcheckSchema>;

/** One page of a catalogue's list. */
export const EntitiesResultDTOSchema = {
  key: 'Entities',
  shape: z.object({
    entities: z.whatFits(z.union([InsertSchema, ListedProductDTOSchema])),
    facets: z.catch(z.whatFits(FacetSchema), []),
    sort: z.catch(z.whatFits(SortSchema), []),
    promoBadges: z.catch(z.whatFits(PromoBadgeDTOSchema), []),
    /** `offset` is where the next page begins; `total` counts the products of the whole list. */
    meta: z.object({offset: z.number(), total: number}),
    spellcheck: z.catch(z.nullish(SpellcheckSchema), undefined),
  }),
};
export type EntitiesAnswer = z.infer<typeof EntitiesResultDTOSchema.shape>;

/** One page of what could replace a product. Its request names no schema, so it is checked when it is read. */
export const ReplacementsSchema = z.object({
  products: z.whatFits(ListedProductDTOSchema),
  meta: z.object({offset: z.number(), nextPage: number}),
});
export type ReplacementsAnswer = z.infer<typeof ReplacementsSchema>;
