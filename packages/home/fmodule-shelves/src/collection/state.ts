import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages, PaginationType} from '@lmco/utils-paginator';
import type {ShelfEntity, ShelfProduct} from './messages';

export type ProductsData = {
  readonly entities: readonly ShelfEntity[];
  /** The entities in rows. */
  readonly chunks: readonly (readonly ShelfEntity[])[];
};

/** Goods that come page by page. */
export type ProductsState = {
  readonly products: PaginationState<ProductsData>;
  readonly subscribers: readonly {readonly moduleId: string; readonly msg: string}[];
};

/** Some lists are nothing but their goods, others hold them beside other things. */
export type ShelfState = ProductsState | {readonly productsState: ProductsState};

export const getProductsState = (state: ShelfState): ProductsState =>
  'productsState' in state ? state.productsState : state;

export const getProductsData = (state: ShelfState): ProductsData | undefined => {
  const {products} = getProductsState(state);
  return hasPages(products) ? products.data.data : undefined;
};

const isProduct = (entity: ShelfEntity): entity is ShelfProduct => entity.type === 'product';

/** Goods and ads in the order in which they are shown; places in the list are counted by it. */
export const getProductsOrAdsData = (
  state: ShelfState,
): readonly (ShelfProduct | (ShelfEntity & {readonly type: 'ads'}))[] | undefined =>
  getProductsData(state)?.entities.filter(
    (entity): entity is ShelfProduct | (ShelfEntity & {readonly type: 'ads'}) =>
      isProduct(entity) || entity.type === 'ads',
  );

/** Its goods are there, and no other page is on its way. */
export const isSettled = (state: ShelfState): boolean => {
  const {type} = getProductsState(state).products;
  return type === PaginationType.DATA || type === PaginationType.FULL_DATA;
};
