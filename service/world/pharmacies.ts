import {isInCategory} from './catalogue';
import {productAnswerOf, type ResponseContext} from './products';
import {findRetailer} from './retailers';
import type {Shelves} from './shelves';
import {storesInList} from './store-lists';
import type {Point} from './town';

const MAX_SHELVES = 3;
const MAX_PRODUCTS = 12;
/** With fewer products, a category has no shelf. */
const MIN_PRODUCTS = 4;

/**
 * Returns shelves of the nearest pharmacy, one for each category. Prescription medicines may not be
 * advertised.
 */
export const pharmacyShelvesOf = (shelves: Shelves, near: Point, responseContext: ResponseContext) => {
  const [store] = storesInList({near, now: responseContext.now, method: 'by_courier', codes: ['pharmacy']});
  if (!store) return [];
  const offers = shelves
    .offers(store.id)
    .filter(({goods, left}) => left > 0 && goods.restriction !== 'prescription');
  const {name = ''} = findRetailer(store.retailerId) ?? {};
  const medicines = shelves.categories(store.id).find(category => category.name === 'Аптека');
  return (medicines?.children ?? [])
    .map(category => ({
      id: `${store.id}-${category.id}`,
      title: category.name,
      store: {id: store.id, name},
      products: offers
        .filter(offer => isInCategory(offer, category.id))
        .slice(0, MAX_PRODUCTS)
        .map(offer => productAnswerOf(offer, responseContext)),
    }))
    .filter(({products}) => products.length >= MIN_PRODUCTS)
    .slice(0, MAX_SHELVES);
};
