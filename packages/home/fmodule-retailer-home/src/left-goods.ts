import {CartService} from '@lmco/cart-service';
import {EShippingMethodKind} from '@lmco/core-utils';
import type {Store} from '@lmco/smodule-stores';

export type GoodsInOtherStore = 'toDeliver' | 'toCollect' | 'elsewhere';

/**
 * The cart keeps a retailer's products for delivery and for pickup apart, so the shelves of one store don't
 * show what the cart has from the other. Returns how the customer gets those other products.
 */
export const findGoodsInOtherStore = (
  {retailerId, serverId}: Pick<Store, 'retailerId' | 'serverId'>,
  method: EShippingMethodKind,
): GoodsInOtherStore | undefined => {
  const cart = CartService.isEnabled ? CartService.getCart() : null;
  const otherCluster = cart?.clusters.find(
    ({specification}) =>
      specification.retailerId === String(retailerId) &&
      specification.storeId !== String(serverId) &&
      CartService.getItemsCountByStoreId(specification.storeId) > 0,
  );
  if (!otherCluster) return undefined;
  const kind = otherCluster.specification.shippingMethodKind.toLowerCase();
  if (kind === method) return 'elsewhere';
  return kind === EShippingMethodKind.PICKUP ? 'toCollect' : 'toDeliver';
};
