import * as z from '@lmco/core-schema';
import {endpoint, withQuery} from '@lmco/smodule-http';
import {StoreDTOSchema} from '@lmco/smodule-stores';

const text = z.nullish(z.string());

const PromoSelectionSchema = z.object({
  /** Copied to the clipboard for the customer. */
  promoCode: text,
  categoryIds: z.validItems(z.number()),
  /** If there are any, only their stores are shown. */
  retailerIds: z.nullish(z.validItems(z.string())),
  /** Positions of retailers in the list of stores, counted from 1. */
  retailersOrder: z.nullish(
    z.validItems(z.object({retailerId: z.union([z.number(), z.string()]), order: z.number()})),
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
  shape: z.object({stores: z.validItems(StoreDTOSchema), appliedFeatures: z.unknown()}),
};

const FlatCategorySchema = z.object({
  id: z.number(),
  name: z.string(),
  /** Store whose catalogue contains the category. */
  storeId: z.number(),
  /** The requested category that contains this one. Missing for the requested categories themselves. */
  parentId: z.nullish(z.number()),
});
export type FlatCategory = z.infer<typeof FlatCategorySchema>;

export const FlatCategoriesHttpSchema = {
  key: 'FlatCategories',
  shape: z.object({categories: z.validItems(FlatCategorySchema)}),
};

type Ids = readonly number[];

export type StoresQuery = {
  readonly categoryIds: Ids;
  readonly lat: number;
  readonly lon: number;
  readonly vertical?: string | undefined;
  readonly storeLabels?: string | undefined;
  /** Limits the response to stores with products for this query. */
  readonly q?: string | undefined;
};

export const paths = {
  promoSelection: (slug: string) => endpoint`promo_selections/${{slug}}`,
  stores: ({categoryIds, ...others}: StoresQuery) =>
    withQuery(endpoint`stores/by_categories`, {categoryIds: categoryIds.join(','), ...others}),
  flatCategories: (storeIds: Ids, categoryIds: Ids) =>
    withQuery(endpoint`flat_categories`, {
      storeIds: storeIds.join(','),
      categoryIds: categoryIds.join(','),
    }),
};
