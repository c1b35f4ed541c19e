import type {
  MenuBannerDTO,
  MenuDepartment,
  RestaurantMainCategory,
} from '../../packages/restaurants/utils-restaurants/src/menu';
import type {Offer} from './assortment';
import {menus} from './goods/menus';
import type {Department, MainCategory} from './goods/model';
import {pictureOf, picturePath} from './pictures';
import {productAnswerOf, type ResponseContext} from './products';
import {findRetailer} from './retailers';
import {ratingOf} from './reviews';
import type {Shelves} from './shelves';
import type {Retailer, Store} from './shop-model';

/**
 * Returns the main categories of a menu. Only long menus have some. Their ids start with that of the menu, so
 * that they are unique.
 */
export const mainCategoriesIn = ({menu: key}: Retailer): readonly (MainCategory & {id: number})[] => {
  if (!key) return [];
  const menu: Department = menus[key];
  return (menu.mainCategories ?? []).map((category, place) => ({
    ...category,
    id: menu.id * 1000 + place + 1,
  }));
};

export const mainCategoriesOf = ({retailerId}: Store, service: string): RestaurantMainCategory[] =>
  mainCategoriesIn(findRetailer(retailerId)!).map(({id, name, picture}) => ({
    id,
    name,
    icon: {normalUrl: service + picturePath(pictureOf(picture), 'cover', 480)},
  }));

/** Sorts sold-out dishes last. */
const availableFirst = (offers: readonly Offer[]) =>
  offers.toSorted((one, other) => Number(other.left > 0) - Number(one.left > 0));

/** Returns the sections of a menu, or only those of a main category. */
export const menuSectionsOf = (
  shelves: Shelves,
  store: Store,
  mainId: number | undefined,
  responseContext: ResponseContext,
): MenuDepartment[] => {
  const only = mainCategoriesIn(findRetailer(store.retailerId)!).find(({id}) => id === mainId)?.sections;
  const offers = shelves.offers(store.id);
  return shelves
    .categories(store.id)
    .filter(({name}) => !only || only.includes(name))
    .map(({id, name}) => ({
      id,
      name,
      products: availableFirst(offers.filter(({goods}) => goods.categoryId === id)).map(offer => ({
        ...productAnswerOf(offer, responseContext),
        mainTaxon: {id, name},
        entityType: 'product',
      })),
    }));
};

/** Adds an ad where the last row of a section has a free place, but never in the first section. */
export const withAdvert = (sections: MenuDepartment[], advert: MenuBannerDTO): MenuDepartment[] => {
  const free = sections.findIndex(({products}, place) => place > 0 && products.length % 2 === 1);
  return sections.map((section, place) =>
    place === free ? {...section, products: [...section.products, advert]} : section,
  );
};

const MAX_POPULAR = 8;

/** Returns the most popular dishes. Other varieties of the same dish come last. */
export const popularDishesOf = (shelves: Shelves, store: Store, responseContext: ResponseContext) => {
  const lines = new Set<string>();
  const liked = shelves
    .offers(store.id)
    .filter(({left}) => left > 0)
    .toSorted((one, other) => (ratingOf(other.goods)?.count ?? 0) - (ratingOf(one.goods)?.count ?? 0))
    .map(offer => ({offer, isRepeated: lines.size === lines.add(offer.goods.line).size}));
  return liked
    .toSorted((one, other) => Number(one.isRepeated) - Number(other.isRepeated))
    .slice(0, MAX_POPULAR)
    .map(({offer}) => productAnswerOf(offer, responseContext));
};
