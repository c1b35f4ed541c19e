import type {Effects, Env, Update} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import {makeAsyncAlertEffect} from '@lmco/effects-async-alert';
import {SIMILAR_LIST} from '@lmco/fmodule-recommendations-all';
import {publicRestaurantProductApi} from '@lmco/fmodule-restaurant-product';
import {getIsAgeConfirmed, publicAdultApi} from '@lmco/smodule-adult';
import {
  EProductSource,
  EProductSourceType,
  ESimilarProductsClickedSource,
  publicAnalyticsApi,
} from '@lmco/smodule-analytics';
import type {FavoritesLineItem, FavoritesTab} from '@lmco/smodule-favorites';
import {flatItems, getValueByTab, publicFavoritesApi} from '@lmco/smodule-favorites';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {endsPickup, publicProductOperationApi} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import {publicRestaurantPausedApi} from '@lmco/smodule-restaurant-paused';
import {makeSnackbarShowEffect} from '@lmco/smodule-snackbar';
import type {TabState} from './list';
import {changeItems, withTabData} from './list';
import {msgs} from './messages';
import {t} from './texts';

export const sourceOf = (tab: FavoritesTab) =>
  getValueByTab(tab, {
    liked: EProductSource.FavouritesLiked,
    purchased: EProductSource.FavouritesBought,
    wishlist: EProductSource.FavouritesWishlist,
  });

export const isDish = ({vertical}: Product): boolean => vertical === 'restaurant';

/** The page of a product; dishes have one of their own. */
export const openPage = (product: Product, source: EProductSource, index = 0): Effects => {
  const from = {source, sourceIdentifier: {empty: ''}};
  return isDish(product)
    ? publicRestaurantProductApi.openDish(product, from)
    : publicProductOperationApi.navigateProducts({product, analyticParams: {...from, index}});
};

type ItemEnv = Pick<Env, 'id' | 'state'>;
type Act = (item: FavoritesLineItem, tab: FavoritesTab, env: ItemEnv, index: number) => Effects;

/** What is done with a product. One that the list doesn't hold any more is passed over. */
const withItem =
  (act: Act) =>
  (state: TabState, productId: string, tab: FavoritesTab, env: ItemEnv): Update<TabState> => {
    const items = flatItems(state.data.items);
    const index = items.findIndex(({product}) => product.id === productId);
    const item = items[index];
    return item ? pair(state, act(item, tab, env, index)) : next(state);
  };

/** Goods for adults open once the age is confirmed; whoever declines stays where they were. */
export const openWithAge = (product: Product, open: Effects, env: ItemEnv): Effects =>
  product.isAdult && !getIsAgeConfirmed(env)
    ? publicAdultApi.checkIsAdult({
        type: 'show',
        analyticParams: {productSku: [product.sku], source: 'product_open', type: 'show'},
        storeId: product.storeId,
        productId: product.id,
        requirements: product.requirements,
        entityToCheck: 'PRODUCT',
        invoker: {
          resultMsg: msgs.OPEN_PRODUCT_CHECK_ADULT_COMPLETED.type,
          targetModuleId: env.id,
          extra: open,
        },
      })
    : open;

/** What may be wanted of a closed restaurant is asked before. */
const askIfPaused = ({product, storeId}: FavoritesLineItem) => ({
  index: 0,
  product,
  auxButtonMode: 'goBack' as const,
  restaurant: {id: String(storeId)},
});

export const updateOpenProduct = withItem((item, tab, env, index) => {
  const {product} = item;
  const open = openPage(product, sourceOf(tab), index);
  return openWithAge(
    product,
    isDish(product)
      ? publicRestaurantPausedApi.showRestaurantPausedModal({...askIfPaused(item), continueEffect: open})
      : open,
    env,
  );
});

export const updateOpenSimilar = withItem(({product, storeId}, tab) => {
  const source = getValueByTab(tab, {
    liked: ESimilarProductsClickedSource.FavouritesLiked,
    purchased: ESimilarProductsClickedSource.FavouritesBought,
    wishlist: ESimilarProductsClickedSource.FavouritesWishlist,
  });
  return [
    makeNavigateEffect({name: SIMILAR_LIST, params: {storeId, sku: product.sku, analyticParams: {source}}}),
    publicAnalyticsApi.trackEvent({eventName: 'Similar Products Clicked', eventData: {source}}),
  ];
});

/** Goods of the lists are brought: an order that was to be collected changes its way, and may lose some of its own. */
const askToDeliver = (add: Effects): Effects =>
  makeAsyncAlertEffect({
    title: t('delivery.title'),
    message: t('delivery.description'),
    buttons: [
      {text: t('delivery.buttonNo'), style: 'cancel'},
      {text: t('delivery.buttonYes'), resultMsgType: msgs.deliveryConfirmed.type, payload: {add}},
    ],
  });

/** The count changes with the cart, which asks for the age or an address where it has to. */
export const updateAddOneToCart = withItem((item, tab, env) => {
  const {product, storeId, count} = item;
  const source = sourceOf(tab);
  const add = publicProductOperationApi.addOne(
    product,
    {source, storeId},
    {source, productId: product.id, sourceType: EProductSourceType.Listing},
    undefined,
    count === 0
      ? () =>
          makeSnackbarShowEffect({
            text: t('snackbar.productAdded', {retailerName: product.retailerName ?? ''}),
          })
      : undefined,
  );
  if (isDish(product))
    return publicRestaurantPausedApi.showRestaurantPausedModal({
      ...askIfPaused(item),
      extra: add,
      continueInvoker: {moduleId: env.id, resultMsg: msgs.PAUSED_MODAL_ADD_TO_CART_PRESS.type},
    });
  return endsPickup(product, env) ? askToDeliver(add) : add;
});

export const updateRemoveOneFromCart = withItem(({product}, tab) =>
  publicProductOperationApi.removePacks(product, {source: sourceOf(tab)}),
);

const toggleLike = withItem(({product, isLiked}, tab) =>
  publicFavoritesApi.toggleFavorites(
    product,
    {source: sourceOf(tab), sourceType: EProductSourceType.Listing},
    undefined,
    undefined,
    true,
    isLiked,
  ),
);

/** The product stays in the list, so that a press by mistake can be taken back. */
export const updateToggleLike: typeof toggleLike = (state, productId, tab, env) => {
  const [pressed, effects] = toggleLike(withTabData(state, {isShifted: true}), productId, tab, env);
  // The marks say the same a moment later, unless they couldn't be loaded. Only an emptied heart asks nobody's age.
  const shown = changeItems(pressed, item =>
    item.product.id === productId && item.isLiked ? {...item, isLiked: false} : item,
  );
  return pair(shown, effects);
};
