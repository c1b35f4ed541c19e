import {CartService} from '@lmco/cart-service';
import {EShippingMethodKind} from '@lmco/core-utils';
import type {Store} from '@lmco/smodule-stores';

export type LeftGoods = 'toDeliver' | 'toCollect' | 'elsewhere';

/**
 * The cart keeps a shop's goods that are brought apart from those that the customer collects: the shelves of the one store
 * don't count what lies there from the other. Says how such goods get to the customer.
 */
export const findLeftGoods = (
  {retailerId, serverId}: Pick<Store, 'retailerId' | 'serverId'>,
  method: EShippingMethodKind,
): LeftGoods | undefined => {
  const cart = CartService.isEnabled ? CartService.getCart() : null;
  const left = cart?.clusters.find(
    ({specification}) =>
      specification.retailerId === String(retailerId) &&
      specification.storeId !== String(serverId) &&
      CartService.getItemsCountByStoreId(specification.storeId) > 0,
  );
  if (!left) return undefined;
  const kind = left.specification.shippingMethodKind.toLowerCase();
  if (kind === method) return 'elsewhere';
  return kind === EShippingMethodKind.PICKUP ? 'toCollect' : 'toDeliver';
};
