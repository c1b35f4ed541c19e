import {multiModule} from '@lmco/core-runtime';
import type {ListType, ProductListFetchParams} from '@lmco/smodule-product-list-paginator';
import type {TaxonParams} from '@lmco/smodule-taxons';
import type {Msg} from './messages';
import type {ProductsListState} from './state';

/** The goods of a category. */
export const PRODUCTS_SCREEN = 'ProductsScreen';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PRODUCTS_SCREEN]: Omit<TaxonParams, 'taxonId'> &
      // What is searched for in all stores of a kind needs no category.
      Partial<Pick<TaxonParams, 'taxonId'>> &
      Pick<ProductListFetchParams, 'q' | 'productCentricSource'> &
      Pick<ProductsListFlags, 'isCatalogFeedbacksCarousel'> & {readonly initialRouteName?: string};
  }
}

/** With what a list is opened. */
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
  /** Goods to rate may stand among the rows. */
  readonly isCatalogFeedbacksCarousel?: boolean | undefined;
  readonly isZoo?: boolean | undefined;
  /** Its cards grow with their texts. */
  readonly isProductCardRedesign?: boolean | undefined;
  /** What is to be replaced, in a list of replacements. */
  readonly productSku?: string | readonly string[] | undefined;
  readonly disableSpellcheck?: boolean | undefined;
  readonly searchAnalyticParams?: Readonly<Record<string, unknown>> | undefined;
};

/** One instance for each list that is open. */
export const productsList = multiModule<Msg, ProductsListState, ProductsListFlags>('fmodule-products-list');
export const {moduleId} = productsList;
