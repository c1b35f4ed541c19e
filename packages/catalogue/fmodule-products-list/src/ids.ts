import {multiModule} from '@lmco/core-runtime';
import type {ListType, ProductListFetchParams} from '@lmco/smodule-product-list-paginator';
import type {TaxonParams} from '@lmco/smodule-taxons';
import type {Msg} from './messages';
import type {ProductsListState} from './state';

/** Screen with the products of a category. */
export const PRODUCTS_SCREEN = 'ProductsScreen';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PRODUCTS_SCREEN]: Omit<TaxonParams, 'taxonId'> &
      // A search in all stores of a kind has no category.
      Partial<Pick<TaxonParams, 'taxonId'>> &
      Pick<ProductListFetchParams, 'q' | 'productCentricSource'> &
      Pick<ProductsListFlags, 'isCatalogFeedbacksCarousel'> & {readonly initialRouteName?: string};
  }
}

/** Parameters that a list is started with. */
export type ProductsListFlags = {
  readonly fetchParams: ProductListFetchParams;
  /** For analytics. */
  readonly source?: string | undefined;
  readonly categoryName?: string | undefined;
  readonly title?: string | undefined;
  readonly subTitle?: string | undefined;
  readonly type?: ListType | undefined;
  readonly isPreReplacementsFlow?: boolean | undefined;
  readonly retailerId?: number | string | undefined;
  readonly promoCategoryAnalytics?: Readonly<Record<string, unknown>> | undefined;
  /** The list may contain a carousel of products to rate. */
  readonly isCatalogFeedbacksCarousel?: boolean | undefined;
  readonly isZoo?: boolean | undefined;
  /** The height of the cards depends on their texts. */
  readonly isProductCardRedesign?: boolean | undefined;
  /** Products to replace, in a list of replacements. */
  readonly productSku?: string | readonly string[] | undefined;
  readonly disableSpellcheck?: boolean | undefined;
  readonly searchAnalyticParams?: Readonly<Record<string, unknown>> | undefined;
};

/** One instance for each list that is open. */
export const productsList = multiModule<Msg, ProductsListState, ProductsListFlags>('fmodule-products-list');
export const {moduleId} = productsList;
