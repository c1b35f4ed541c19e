import type {Env} from '@lmco/core-runtime';

/** Kind of a list. If missing, it is the list of a category. */
export type ListType = 'search' | 'promoMultiretailer' | 'promoMultiretailer_retialer' | 'pre_replacement';

/** Selected values by the key of their facet: `{brand: ['mlk'], discounted: [1]}`. */
export type ProductFilter = Readonly<Record<string, readonly (string | number)[]>>;

/** Parameters of the request for products. */
export type ProductListFetchParams = {
  readonly storeId?: number | undefined;
  readonly taxonId?: number | string | undefined;
  /** Search query. */
  readonly q?: string | undefined;
  readonly label?: string | undefined;
  readonly productCentricSource?: string | undefined;
  /** Selection of products that an advertiser has made. */
  readonly productSelectionId?: string | undefined;
  readonly lat?: number | undefined;
  readonly lon?: number | undefined;
  readonly shippingMethod?: string | undefined;
  readonly filter?: ProductFilter | undefined;
  /** Screen that has opened the list, for ads. */
  readonly referer?: string | undefined;
  readonly sort?: string | undefined;
};

export type ListFlags = {
  readonly fetchParams: ProductListFetchParams;
  readonly type?: ListType | undefined;
  /** Products to replace, in a list of replacements. */
  readonly productSku?: string | readonly string[] | undefined;
  readonly disableSpellcheck?: boolean | undefined;
  /** The products are selected as replacements, not added to the cart. */
  readonly isPreReplacementsFlow?: boolean | undefined;
};

export type ListEnv = Env<ListFlags>;

/**
 * Whether the request must contain the location. Lists of several stores need it. In a single store, the cart
 * defines it.
 */
const needsLocation = (type: ListType | undefined, storeId: number | undefined): boolean =>
  !storeId || type === 'promoMultiretailer' || type === 'promoMultiretailer_retialer';

/** Returns the fields of the request. The selected values of a facet become `filter[brand]=a,b`. */
export const prepareFetchParams = (
  {sort: _, filter, lat, lon, shippingMethod, ...params}: ProductListFetchParams,
  type: ListType | undefined,
) => ({
  ...params,
  ...(needsLocation(type, params.storeId) ? {lat, lon, shippingMethod} : {}),
  ...Object.fromEntries(
    Object.entries(filter ?? {}).flatMap(([key, values]) =>
      values.length > 0 ? [[`filter[${key}]`, values]] : [],
    ),
  ),
});
