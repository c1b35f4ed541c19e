/*
 * Describes the two answers the selection loads, the page of products and the header, and derives
 * their types from the schemas, so that a changed field changes both the check and the type.
 */
import * as z from '@lmco/core-schema';
import {FacetSchema, SortSchema} from '@lmco/smodule-product-facets';
import {ListedProductDTOSchema} from '@lmco/smodule-product-list-paginator';
import {PromoBadgeDTOSchema} from '@lmco/smodule-products';

/**
 * `entities` and `meta` have no fallback, because there is no list or next page without them.
 * Badges, sort options and facets fall back to an empty list, so bad data there doesn't cost the
 * customer the products.
 */
export const ProductsResultDTOSchema = {
  key: 'Products',
  shape: z.object({
    entities: z.validItems(ListedProductDTOSchema),
    promoBadges: z.catch(z.validItems(PromoBadgeDTOSchema), []),
    /** `productsOffset` is where the next page begins. */
    meta: z.object({productsOffset: z.number(), limit: z.number(), productsTotalCount: z.number()}),
    sort: z.catch(z.validItems(SortSchema), []),
    facets: z.catch(z.validItems(FacetSchema), []),
  }),
};
export type ProductsAnswer = z.infer<typeof ProductsResultDTOSchema.shape>;

/**
 * The field may be null, undefined or absent, so readers have to handle both empty values.
 */
const maybeText = z.nullish(z.string());

export const AdsProductSelectionMetadataResponseSchema = {
  key: 'ProductSelectionHeader',
  shape: z.object({
    data: z.object({
      title: z.string(),
      subtitle: maybeText,
      promocode: maybeText,
      termsUrl: maybeText,
      // Data of the advertiser.
      ordClientName: maybeText,
      ordCreativeMarker: maybeText,
      ordDescription: maybeText,
      ordDescriptionLink: maybeText,
      creativeAttribute: maybeText,
      ageRestriction: maybeText,
    }),
  }),
};
export type MetadataAnswer = z.infer<typeof AdsProductSelectionMetadataResponseSchema.shape>;
/**
 * The content without its `data` wrapper.
 */
export type Metadata = MetadataAnswer['data'];
