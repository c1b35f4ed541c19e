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
import {publicProductOperationApi, wouldEndPickup} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import {publicRestaurantPausedApi} from '@lmco/smodule-restaurant-paused';
import {makeSnackbarShowEffect} from '@lmco/smodule-snackbar';
import type {TabState} from './list';
import {changeItems, withTabData} from './list';
import {msgs} from './messages';
import {t} from './texts';

export const getProductSource = (tab: FavoritesTab) =>
  getValueByTab(tab, {
    liked: EProductSource.FavouritesLiked,
    purchased: EProductSource.FavouritesBought,
    wishlist: EProductSource.FavouritesWishlist,
  });

export const isDish = ({vertical}: Product): boolean => vertical === 'restaurant';

/** Opens the screen of a product. Dishes have a different one. */
export const openProductScreen = (product: Product, source: EProductSource, index = 0): Effects => {
  const from = {source, sourceIdentifier: {empty: ''}};
  return isDish(product)
    ? publicRestaurantProductApi.openDish(product, from)
    : publicProductOperationApi.navigateProducts({product, analyticParams: {...from, index}});
};

type ItemEnv = Pick<Env, 'id' | 'state'>;
type ItemAction = (item: FavoritesLineItem, tab: FavoritesTab, env: ItemEnv, index: number) => Effects;

/** Runs an action on a product of the list. Does nothing if the list no longer contains it. */
const withItem =
  (act: ItemAction) =>
  (state: TabState, productId: string, tab: FavoritesTab, env: ItemEnv): Update<TabState> => {
    const items = flatItems(state.data.items);
    const index = items.findIndex(({product}) => product.id === productId);
    const item = items[index];
    return item ? pair(state, act(item, tab, env, index)) : next(state);
  };

/** Opens an adult product after the age check. If the customer declines, nothing opens. */
export const openAfterAgeCheck = (product: Product, open: Effects, env: ItemEnv): Effects =>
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

/** Parameters of the dialog that appears first if the restaurant is closed. */
const toPausedDialogParams = ({product, storeId}: FavoritesLineItem) => ({
  index: 0,
  product,
  auxButtonMode: 'goBack' as const,
  restaurant: {id: String(storeId)},
});

export const updateOpenProduct = withItem((item, tab, env, index) => {
  const {product} = item;
  const open = openProductScreen(product, getProductSource(tab), index);
  return openAfterAgeCheck(
    product,
    isDish(product)
      ? publicRestaurantPausedApi.showRestaurantPausedModal({
          ...toPausedDialogParams(item),
          continueEffect: open,
        })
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

/**
 * Products of these lists can only be delivered. Adding one to a pickup order switches the order to delivery,
 * which may remove products from it.
 */
const confirmSwitchToDelivery = (add: Effects): Effects =>
  makeAsyncAlertEffect({
    title: t('delivery.title'),
    message: t('delivery.description'),
    buttons: [
      {text: t('delivery.buttonNo'), style: 'cancel'},
      {text: t('delivery.buttonYes'), resultMsgType: msgs.deliveryConfirmed.type, payload: {add}},
    ],
  });

/** The count comes from the cart. The cart module also asks for the age or an address if needed. */
export const updateAddOneToCart = withItem((item, tab, env) => {
  const {product, storeId, count} = item;
  const source = getProductSource(tab);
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
      ...toPausedDialogParams(item),
      extra: add,
      continueInvoker: {moduleId: env.id, resultMsg: msgs.PAUSED_MODAL_ADD_TO_CART_PRESS.type},
    });
  return wouldEndPickup(product, env) ? confirmSwitchToDelivery(add) : add;
});

export const updateRemoveOneFromCart = withItem(({product}, tab) =>
  publicProductOperationApi.removePacks(product, {source: getProductSource(tab)}),
);

const toggleLike = withItem(({product, isLiked}, tab) =>
  publicFavoritesApi.toggleFavorites(
    product,
    {source: getProductSource(tab), sourceType: EProductSourceType.Listing},
    undefined,
    undefined,
    true,
    isLiked,
  ),
);

/** Keeps the product in the list, so that the customer can like it again after a press by mistake. */
export const updateToggleLike: typeof toggleLike = (state, productId, tab, env) => {
  const [pressed, effects] = toggleLike(
    withTabData(state, {haveServerPagesMoved: true}),
    productId,
    tab,
    env,
  );
  // Shows an unlike at once, in case the list of likes couldn't be loaded. A new like has to wait, because
  // the age check may come first.
  const shown = changeItems(pressed, item =>
    item.product.id === productId && item.isLiked ? {...item, isLiked: false} : item,
  );
  return pair(shown, effects);
};
