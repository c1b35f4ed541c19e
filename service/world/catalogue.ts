import type {StoreCatalogue} from '../../packages/fmodule-retailer-home/src/server';
import type {Offer, StoreCategory} from './assortment';
import {pictureOf, picturePath} from './pictures';
import {type Asked, productAnswerOf} from './products';
import {requirements} from './restrictions';
import type {Shelves} from './shelves';

/** A shop with fewer goods shows all of them on its page. */
const SMALL = 500;
/** A shop with fewer departments is walked through by what is in them. */
const FEW_DEPARTMENTS = 5;

const requirementsOf = ({goods: {restriction}}: Offer) => (restriction ? [requirements[restriction]] : []);

const sectionsOf = (categories: readonly StoreCategory[]): readonly StoreCategory[] =>
  categories.length < FEW_DEPARTMENTS
    ? categories.flatMap(category => (category.children.length ? category.children : [category]))
    : categories;

/** What a store's page opens with: its categories and, in a small shop, everything in them. */
export const catalogueOf = (shelves: Shelves, storeId: number, asked: Asked): StoreCatalogue => {
  const offers = shelves.offers(storeId);
  const isSmall = offers.length < SMALL;
  const departments = sectionsOf(shelves.categories(storeId)).map(({id, name, count, picture, adult}) => {
    const inside = offers.filter(({goods}) => goods.categoryId === id || goods.departmentId === id);
    const first = inside[0];
    return {
      id,
      name,
      productsCount: count,
      iconUrl: asked.service + picturePath(pictureOf(picture), 'whole', 240),
      requirements: adult && first ? requirementsOf(first) : [],
      ...(isSmall ? {products: inside.map(offer => productAnswerOf(offer, asked))} : {}),
    };
  });
  return {catalogType: isSmall ? 'flat' : 'tree', departments};
};
