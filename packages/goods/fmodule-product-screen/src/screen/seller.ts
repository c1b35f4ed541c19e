import type {Env} from '@lmco/core-runtime';
import {ProductActionSource} from '@lmco/smodule-analytics';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {getPacks, isCollected} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import {getStoresAt, makeLoadRetailerStoresEffect} from '@lmco/smodule-stores';
import {getAnalyticParams} from './analytics';
import type {Flags} from './ids';
import {msgs} from './messages';

/**
 * The store in which the customer buys the product. An address in the browser names the product alone, and its own store
 * may be far from here: then it is the shop's store that delivers. Without one, an effect that asks for it.
 */
export const findSeller = (product: Product, env: Env<Flags>) => {
  const {storeId = product.storeId} = env.flags.params;
  const {retailerId} = product;
  const address = getLastShippingAddress(env);
  const isNamedAlone =
    env.flags.params.storeId === undefined && getAnalyticParams(env).source === ProductActionSource.deeplink;
  // What lies in the cart stays where it was bought, and so does what the customer collects.
  const isBoughtThere = getPacks(product) > 0 || isCollected(product);
  if (!isNamedAlone || !retailerId || !address || isBoughtThere) return {storeId};
  const around = getStoresAt(env, address);
  const seller =
    around.find(({serverId}) => serverId === storeId) ??
    around.find(store => store.retailerId === String(retailerId));
  if (seller) return {storeId: seller.serverId};
  return {
    ask: makeLoadRetailerStoresEffect({retailerId, address}, product, {
      moduleId: env.id,
      resultMsg: msgs.sellerReceived.type,
    }),
  };
};
