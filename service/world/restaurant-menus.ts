import type {
  MenuBannerDTO,
  MenuDepartment,
  RestaurantMainCategory,
} from '../../packages/restaurants/utils-restaurants/src/menu';
import type {Offer} from './assortment';
import {menus} from './goods/menus';
import type {Department, MainCategory} from './goods/model';
import {pictureOf, picturePath} from './pictures';
import {type Asked, productAnswerOf} from './products';
import {findRetailer} from './retailers';
import {ratingOf} from './reviews';
import type {Shelves} from './shelves';
import type {Retailer, Store} from './shop-model';

/** Most menus are short enough to have none. The menu's own id begins theirs, so no other restaurant has the same. */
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

/** What can be ordered stands before what is sold out. */
const onSaleFirst = (offers: readonly Offer[]) =>
  offers.toSorted((one, other) => Number(other.left > 0) - Number(one.left > 0));

/** The sections of a menu, or of one of its main categories. */
export const menuSectionsOf = (
  shelves: Shelves,
  store: Store,
  mainId: number | undefined,
  asked: Asked,
): MenuDepartment[] => {
  const only = mainCategoriesIn(findRetailer(store.retailerId)!).find(({id}) => id === mainId)?.sections;
  const offers = shelves.offers(store.id);
  return shelves
    .categories(store.id)
    .filter(({name}) => !only || only.includes(name))
    .map(({id, name}) => ({
      id,
      name,
      products: onSaleFirst(offers.filter(({goods}) => goods.categoryId === id)).map(offer => ({
        ...productAnswerOf(offer, asked),
        mainTaxon: {id, name},
        entityType: 'product',
      })),
    }));
};

/** An advertisement fills the place that a section's last row has left; never among what the customer sees first. */
export const withAdvert = (sections: MenuDepartment[], advert: MenuBannerDTO): MenuDepartment[] => {
  const free = sections.findIndex(({products}, place) => place > 0 && products.length % 2 === 1);
  return sections.map((section, place) =>
    place === free ? {...section, products: [...section.products, advert]} : section,
  );
};

const POPULAR = 8;

/** What guests order most; other sorts of the same dish only where there is little else. */
export const popularDishesOf = (shelves: Shelves, store: Store, asked: Asked) => {
  const lines = new Set<string>();
  const liked = shelves
    .offers(store.id)
    .filter(({left}) => left > 0)
    .toSorted((one, other) => (ratingOf(other.goods)?.count ?? 0) - (ratingOf(one.goods)?.count ?? 0))
    .map(offer => ({offer, isRepeated: lines.size === lines.add(offer.goods.line).size}));
  return liked
    .toSorted((one, other) => Number(one.isRepeated) - Number(other.isRepeated))
    .slice(0, POPULAR)
    .map(({offer}) => productAnswerOf(offer, asked));
};
