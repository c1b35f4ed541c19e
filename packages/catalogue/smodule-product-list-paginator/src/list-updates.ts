import type {Env, Update} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import {isEqual} from '@lmco/core-utils';
import {smoduleAdditionalOrderModuleId} from '@lmco/smodule-additional-order';
import {getAdultStateFromEnv} from '@lmco/smodule-adult';
import {getFavoritesFromEnv} from '@lmco/smodule-favorites';
import type {CartItemsUpdate} from '@lmco/smodule-product-operations';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import {notifySubs} from '@lmco/utils-views';
import {isProductLike, type ProductEntity, type ProductListEntity} from './entities';
import type {FeedProduct} from './list-product';
import {updateEntities, withPages} from './page-updates';
import {getShownPacks, type ProductListPageData} from './pages';
import type {ProductsPagination} from './paginator';
import {getCartFields, getImages} from './product-entity';

// Updates of cards after their page has loaded. They apply to all pages, even while another one is loading.

export type ProductsState = {
  readonly products: ProductsPagination;
  /** Each subscriber gets the whole state after every change. */
  readonly subscribers: readonly {readonly moduleId: string; readonly msg: string}[];
};

type FindProduct = (entity: ProductEntity) => FeedProduct | undefined;
type Change = (entity: ProductEntity, findProduct: FindProduct) => ProductEntity;

/** Changes the cards of products, and notifies the list's subscribers. */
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

/** The age was confirmed, or the server has sent its rules for adult products. */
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

/** Badges load after the products, and only once: a card keeps the badges that it has. */
export const badgesUpdate = <State extends ProductsState>(
  state: State,
  badges: Readonly<Record<string, ProductBadgeSet | undefined>>,
): Update<State> =>
  changeProducts(state, entity => {
    const found = entity.productBadges === null ? badges[entity.sku] : undefined;
    return found ? {...entity, productBadges: found} : entity;
  });

/** Updates the quantities after a change of the cart, whatever screen has made it. */
export const cartUpdate = <State extends ProductsState>(
  state: State,
  {changed}: CartItemsUpdate,
): Update<State> => {
  const skus = changed && new Set(changed.map(({retailerSku}) => retailerSku));
  return changeProducts(state, (entity, findProduct) => {
    if (skus && !skus.has(entity.retailerSku)) return entity;
    const packs = getShownPacks(entity);
    const product = packs === entity.packs ? undefined : findProduct(entity);
    return product ? {...entity, ...getCartFields(product, packs)} : entity;
  });
};

/** A store's part of the cart was deleted. */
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
