import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {getPromotionConditions} from '@lmco/fmodule-promotions';
import {restaurantListApi} from '@lmco/fmodule-restaurants';
import {Paths, publicHttpApi, STORES_V2_SHIPPING_METHODS} from '@lmco/smodule-http';
import {StoresHttpSchema} from '@lmco/smodule-stores';
import type {Flags} from './ids';
import {getPageKey} from './ids';
import {msgs} from './messages';
import {MacroPromotionHttpSchema, ProductCarouselHttpSchema, productCarouselPath} from './server';
import type {Shelf} from './state';
import {getContentKey} from './state';

export type PageEnv = Env<Flags>;

export const makeGetMacroPromotionHttpEffect = (env: PageEnv, segments: readonly string[]): Effects => {
  const {slug} = env.flags;
  return publicHttpApi.get({
    path: Paths.Promotions.MacroPromotion(slug, getPromotionConditions(env), segments),
    schema: MacroPromotionHttpSchema,
    requestId: getPageKey(slug),
    replacesPrevious: true,
    invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_MACRO_PROMOTION.type},
  });
};

const requestShelfContent = (shelf: Shelf, index: number, env: PageEnv): Effects => {
  const key = getContentKey(shelf);
  if (key === undefined) return none();
  const {lat, lon} = getPromotionConditions(env);
  const request = {requestId: `${env.id}-${index}`, replacesPrevious: true, extra: {index, key}};
  switch (shelf.type) {
    case 'STORES':
      return publicHttpApi.get({
        ...request,
        path: Paths.Stores.storesByCategory({
          category: key,
          point: {lat: lat ?? 0, lon: lon ?? 0},
          shippingMethod: STORES_V2_SHIPPING_METHODS.COURIER,
        }),
        schema: StoresHttpSchema,
        invoker: {moduleId: env.id, resultMsg: msgs.receiveStores.type},
      });
    case 'PRODUCT_CAROUSEL':
      return publicHttpApi.get({
        ...request,
        path: productCarouselPath(key, {lat, lon}),
        schema: ProductCarouselHttpSchema,
        invoker: {moduleId: env.id, resultMsg: msgs.receiveProducts.type},
      });
    case 'RESTAURANTS':
      return shelf.data.instanceId
        ? restaurantListApi.refresh(shelf.data.instanceId)
        : restaurantListApi.spawnForStoreScreen({
            flags: {selectionId: key, sourceForAnalytics: 'macro_promotion'},
            resultMsg: msgs.restaurantsSpawned.type,
            extra: request.extra,
          });
    default:
      return none();
  }
};

/** Requests what the page only refers to: stores, restaurants and products. */
export const requestShelvesContent = (shelves: readonly Shelf[], env: PageEnv): Effects =>
  shelves.map((shelf, index) => requestShelfContent(shelf, index, env));
