import * as z from '@lmco/core-schema';
import {endpoint, withQuery} from '@lmco/smodule-http';
import {StoreDTOSchema} from '@lmco/smodule-stores';

const text = z.nullish(z.string());

const PromoSelectionSchema = z.object({
  /** Is copied for the customer. */
  promoCode: text,
  categoryIds: z.whatFits(z.number()),
  /** Only their shops, if there are any. */
  retailerIds: z.nullish(z.whatFits(z.string())),
  /** Who stands where among the shops, counted from 1. */
  retailersOrder: z.nullish(
    z.whatFits(z.object({retailerId: z.union([z.number(), z.string()]), order: z.number()})),
  ),
  name: text,
  mobileImg: text,
  color: text,
});
export type PromoSelection = z.infer<typeof PromoSelectionSchema>;

export const PromoSelectionHttpSchema = {
  key: 'PromoSelection',
  shape: z.object({data: z.object({promoSelection: PromoSelectionSchema})}),
};

export const PromoStoresHttpSchema = {
  key: 'PromoStores',
  shape: z.object({stores: z.whatFits(StoreDTOSchema), appliedFeatures: z.unknown()}),
};

const FlatCategorySchema = z.object({
  id: z.number(),
  name: z.string(),
  /** In whose catalogue it is. */
  storeId: z.number(),
  /** One of those that were asked for; nothing for these themselves. */
  parentId: z.nullish(z.number()),
});
export type FlatCategory = z.infer<typeof FlatCategorySchema>;

export const FlatCategoriesHttpSchema = {
  key: 'FlatCategories',
  shape: z.object({categories: z.whatFits(FlatCategorySchema)}),
};

type Ids = readonly number[];

export type AskedStores = {
  readonly categoryIds: Ids;
  readonly lat: number;
  readonly lon: number;
  readonly vertical?: string | undefined;
  readonly storeLabels?: string | undefined;
  /** Only shops that have it. */
  readonly q?: string | undefined;
};

export const paths = {
  promoSelection: (slug: string) => endpoint`promo_selections/${{slug}}`,
  stores: ({categoryIds, ...asked}: AskedStores) =>
    withQuery(endpoint`stores/by_categories`, {categoryIds: categoryIds.join(','), ...asked}),
  flatCategories: (storeIds: Ids, categoryIds: Ids) =>
    withQuery(endpoint`flat_categories`, {
      storeIds: storeIds.join(','),
      categoryIds: categoryIds.join(','),
    }),
};
