import {openShelves} from '../service/world/assortment';
import {findRetailer} from '../service/world/retailers';

/** Puts goods of a store into the cart that the phone remembers: one pack of each, from its shelves' beginning. */
export const fillCart = async (
  service: string,
  stored: string,
  {retailerId, storeId, count}: {retailerId: number; storeId: number; count: number},
) => {
  const {uuid} = JSON.parse(stored).cart;
  const offers = [...openShelves(findRetailer(retailerId)!, storeId).values()]
    .filter(({left, goods}) => left > 0 && goods.options.length === 0)
    .slice(0, count);
  const items = offers.map(({retailerSku}) => ({
    method: 'CREATE',
    payload: {store_id: String(storeId), retailer_sku: retailerSku, packs: 1, options: []},
  }));
  const answer = await fetch(`${service}/carts/${uuid}/items/batch`, {
    method: 'POST',
    headers: {'content-type': 'application/json'},
    body: JSON.stringify({data: {items}}),
  });
  const text = await answer.text();
  if (!answer.ok || text.includes('"ERROR"'))
    throw new Error(`The cart doesn't take the goods: ${text.slice(0, 500)}`);
};
