import {isInCategory} from './catalogue';
import {type Asked, productAnswerOf} from './products';
import {findRetailer} from './retailers';
import type {Shelves} from './shelves';
import {storesInList} from './store-lists';
import type {Point} from './town';

const MOST_SHELVES = 3;
const MOST_GOODS = 12;
/** With fewer products, a category has no shelf. */
const LEAST_GOODS = 4;

/**
 * Returns shelves of the nearest pharmacy, one for each category. Prescription medicines may not be
 * advertised.
 */
export const pharmacyShelvesOf = (shelves: Shelves, near: Point, asked: Asked) => {
  const [store] = storesInList({near, now: asked.now, method: 'by_courier', codes: ['pharmacy']});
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
        .slice(0, MOST_GOODS)
        .map(offer => productAnswerOf(offer, asked)),
    }))
    .filter(({products}) => products.length >= LEAST_GOODS)
    .slice(0, MOST_SHELVES);
};
