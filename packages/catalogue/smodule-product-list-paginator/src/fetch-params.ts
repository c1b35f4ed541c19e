import type {Env} from '@lmco/core-runtime';

/** What a list is made for; lists of other kinds are those of a category. */
export type ListType = 'search' | 'promoMultiretailer' | 'promoMultiretailer_retialer' | 'pre_replacement';

/** Keys of facets with the values that are chosen: `{brand: ['mlk'], discounted: [1]}`. */
export type ProductFilter = Readonly<Record<string, readonly (string | number)[]>>;

/** What a list asks the service for. */
export type ProductListFetchParams = {
  readonly storeId?: number | undefined;
  readonly taxonId?: number | string | undefined;
  /** What the customer searches for. */
  readonly q?: string | undefined;
  readonly label?: string | undefined;
  readonly productCentricSource?: string | undefined;
  /** What an advertiser has put together. */
  readonly productSelectionId?: string | undefined;
  readonly lat?: number | undefined;
  readonly lon?: number | undefined;
  readonly shippingMethod?: string | undefined;
  readonly filter?: ProductFilter | undefined;
  /** The screen that opened the list, for advertisements. */
  readonly referer?: string | undefined;
  readonly sort?: string | undefined;
};

export type ListFlags = {
  readonly fetchParams: ProductListFetchParams;
  readonly type?: ListType | undefined;
  /** What is to be replaced, in a list of replacements. */
  readonly productSku?: string | readonly string[] | undefined;
  readonly disableSpellcheck?: boolean | undefined;
  /** Its goods are chosen to replace something, and don't go into the cart. */
  readonly isPreReplacementsFlow?: boolean | undefined;
};

export type ListEnv = Env<ListFlags>;

/** Lists over several shops say where the goods are to go; the goods of one store go wherever its cart does. */
const needsPlace = (type: ListType | undefined, storeId: number | undefined): boolean =>
  !storeId || type === 'promoMultiretailer' || type === 'promoMultiretailer_retialer';

/** The fields that go into the request, the chosen values of a facet as `filter[brand]=a,b`. */
export const prepareFetchParams = (
  {sort: _, filter, lat, lon, shippingMethod, ...params}: ProductListFetchParams,
  type: ListType | undefined,
) => ({
  ...params,
  ...(needsPlace(type, params.storeId) ? {lat, lon, shippingMethod} : {}),
  ...Object.fromEntries(
    Object.entries(filter ?? {}).flatMap(([key, values]) =>
      values.length > 0 ? [[`filter[${key}]`, values]] : [],
    ),
  ),
});
