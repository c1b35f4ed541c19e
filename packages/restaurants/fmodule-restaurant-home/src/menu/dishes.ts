import type {Effects, Env, Update} from '@lmco/core-runtime';
import {next, none, pair} from '@lmco/core-runtime';
import {publicRestaurantProductApi} from '@lmco/fmodule-restaurant-product';
import {EProductSourceType} from '@lmco/smodule-analytics';
import {badges, getBadgeAnalytics} from '@lmco/smodule-badges';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import {RESTAURANT_HOME_SECOND_LEVEL_SCREEN} from '../ids';
import {getDishSource} from './analytics';
import type {ProductPress} from './messages';
import {requestMenu} from './requests';
import {findDish} from './rows';
import type {State} from './state';
import type {RestaurantEnv} from './store';
import {makeInitialProductCatalogueState, toMainCategory, withData} from './updaters';

export const openDish = (state: State, product: Product, activeTaxonIndex?: number): Effects =>
  publicRestaurantProductApi.openDish(
    product,
    getDishSource(state.data.productsCatalogue.data.taxons, activeTaxonIndex),
  );

/** Opens the dish of a link once, when the menu has loaded. */
export const openDishOfLink = (state: State): Update<State> => {
  const {initialSelectedProductId, productsCatalogue} = state.data;
  if (!initialSelectedProductId) return next(state);
  const found = findDish(productsCatalogue.data.listData, initialSelectedProductId);
  return pair(
    withData(state, {initialSelectedProductId: null}),
    found ? openDish(state, found.item.product, found.taxonIndex) : none(),
  );
};

/** Adds a dish to the cart. If options must be selected first, the screen of the dish opens instead. */
export const addToCartUpdater = (
  state: State,
  {product, count, activeTaxonIndex}: ProductPress & {readonly count?: number},
  env: Pick<Env, 'state'>,
): Update<State> => {
  const {badgesStoreInstanceId, productsCatalogue} = state.data;
  const place = getDishSource(productsCatalogue.data.taxons, activeTaxonIndex);
  const badge = getBadgeAnalytics(badges.read(env, badgesStoreInstanceId ?? ''), product.sku);
  const added = {...place, ...badge};
  const requestSent = {
    source: place.source,
    productId: product.id,
    sourceType: EProductSourceType.Listing,
  };
  return pair(
    state,
    count === undefined
      ? publicProductOperationApi.addOne(product, added, requestSent)
      : publicProductOperationApi.setPacks(product, count, added, requestSent),
  );
};

export const showMainCategory = (state: State, id: number, env: RestaurantEnv): Update<State> => {
  const {mainCategoriesCatalogue, productsCatalogue, storeId} = state.data;
  const category = mainCategoriesCatalogue.data.categories?.find(other => other.id === id);
  if (!category) return next(state);
  const open = makeNavigateEffect({
    name: RESTAURANT_HOME_SECOND_LEVEL_SCREEN,
    params: {instanceID: env.id},
  });
  // The customer may go back and forth between categories, so dishes that have loaded stay.
  if (productsCatalogue.data.activeCategory?.id === id && productsCatalogue.type === 'LOADED')
    return pair(state, open);
  const activeCategory = toMainCategory(category);
  return pair(withData(state, {productsCatalogue: makeInitialProductCatalogueState(activeCategory)}), [
    requestMenu({storeId, mainCategoryId: id}, env),
    open,
  ]);
};
