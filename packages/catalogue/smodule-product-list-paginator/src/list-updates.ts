import type {Env, Update} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import {isEqual} from '@lmco/core-utils';
import {smoduleAdditionalOrderModuleId} from '@lmco/smodule-additional-order';
import {getAdultStateFromEnv} from '@lmco/smodule-adult';
import {getFavoritesFromEnv} from '@lmco/smodule-favorites';
import type {ItemsNews} from '@lmco/smodule-product-operations';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import {notifySubs} from '@lmco/utils-views';
import {isProductLike, type ProductEntity, type ProductListEntity} from './entities';
import type {FeedProduct} from './list-product';
import {updateEntities, withPages} from './page-updates';
import {type ProductListPageData, readPacks} from './pages';
import type {ProductsPagination} from './paginator';
import {getCartFields, getImages} from './product-entity';

// What changes on cards after their page has come. It reaches all pages, also while another one is on its way.

export type ProductsState = {
  readonly products: ProductsPagination;
  /** Each gets the whole state after every change. */
  readonly subscribers: readonly {readonly moduleId: string; readonly msg: string}[];
};

type FindProduct = (entity: ProductEntity) => FeedProduct | undefined;
type Change = (entity: ProductEntity, findProduct: FindProduct) => ProductEntity;

/** Changes the cards of products, and tells whoever follows the list. */
export const changeProducts = <State extends ProductsState>(state: State, change: Change): Update<State> => {
  const changed = withPages<ProductListPageData, State>(state, pages => {
    const findProduct: FindProduct = entity => pages.productsData.find(({id}) => id === entity.id);
    return updateEntities<ProductListEntity, ProductListPageData>(pages, entity =>
      isProductLike(entity) ? change(entity, findProduct) : entity,
    );
  });
  return changed === state ? next(state) : pair(changed, notifySubs(changed));
};

export const favoritesUpdate = <State extends ProductsState>(
  state: State,
  env: Pick<Env, 'state'>,
): Update<State> => {
  const marks = getFavoritesFromEnv(env);
  return changeProducts(state, entity => {
    const isFavorite = marks[entity.sku] ?? entity.isFavorite;
    return isFavorite === entity.isFavorite ? entity : {...entity, isFavorite};
  });
};

/** The age is confirmed, or the service has told which goods it is needed for. */
export const adultUpdate = <State extends ProductsState>(
  state: State,
  env: Pick<Env, 'state'>,
): Update<State> => {
  const age = getAdultStateFromEnv(env);
  if (!age) return next(state);
  return changeProducts(state, (entity, findProduct) => {
    const product = entity.isAdult ? findProduct(entity) : undefined;
    if (!product) return entity;
    const {image, originalImage} = getImages(product, age);
    return isEqual([image, originalImage], [entity.image, entity.originalImage])
      ? entity
      : {...entity, image, originalImage};
  });
};

/** Badges come after the goods, and once: those that a card has stay. */
export const badgesUpdate = <State extends ProductsState>(
  state: State,
  badges: Readonly<Record<string, ProductBadgeSet | undefined>>,
): Update<State> =>
  changeProducts(state, entity => {
    const found = entity.productBadges === null ? badges[entity.sku] : undefined;
    return found ? {...entity, productBadges: found} : entity;
  });

/** Other packs lie in the cart, whoever has put them there. */
export const cartUpdate = <State extends ProductsState>(
  state: State,
  {changed}: ItemsNews,
): Update<State> => {
  const skus = changed && new Set(changed.map(({retailerSku}) => retailerSku));
  return changeProducts(state, (entity, findProduct) => {
    if (skus && !skus.has(entity.retailerSku)) return entity;
    const packs = readPacks(entity);
    const product = packs === entity.packs ? undefined : findProduct(entity);
    return product ? {...entity, ...getCartFields(product, packs)} : entity;
  });
};

/** A store's part of the cart is gone as a whole. */
export const shipmentChangeUpdater = <State extends ProductsState>(
  state: State,
  env: Pick<Env, 'state'>,
  {ok, storeId}: {readonly ok: boolean; readonly storeId?: number},
): Update<State> =>
  !ok || env.state.get(smoduleAdditionalOrderModuleId)?.isMergeFlow
    ? next(state)
    : changeProducts(state, (entity, findProduct) => {
        const product = entity.isAdded && entity.storeId === storeId ? findProduct(entity) : undefined;
        return product ? {...entity, ...getCartFields(product, 0)} : entity;
      });
