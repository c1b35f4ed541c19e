import type {
  FlatCategory,
  PromoSelection,
} from '../../packages/catalogue/fmodule-promo-multi-search/src/server';
import type {StoreCategory} from './assortment';
import {isInCategory} from './catalogue';
import {type DepartmentKey, departments} from './goods';
import {promotionPicturePath} from './promotion-banners';
import {retailers} from './retailers';
import type {Search} from './search';
import type {Shelves} from './shelves';
import type {Store} from './shop-model';
import {storesInList} from './store-lists';
import type {Point} from './town';

interface Selection {
  name: string;
  color: string;
  departments: readonly DepartmentKey[];
  promoCode: string;
  /** The retailer that runs the promotion. It is listed right after the fastest store. */
  hostSlug: string;
}

/** Promotions that run at several retailers. */
const selections: Readonly<Record<string, Selection>> = {
  vitaminy: {
    name: 'Витамины к\u00a0столу',
    color: '#DDF0C8',
    departments: ['produce'],
    promoCode: 'ВИТАМИН100',
    hostSlug: 'kapusta-i-ko',
  },
};

export const promoSelectionOf = (
  slug: string,
  service: string,
  canUse: (code: string) => boolean,
): PromoSelection | undefined => {
  if (!Object.hasOwn(selections, slug)) return undefined;
  const {name, color, departments: keys, promoCode, hostSlug} = selections[slug]!;
  const retailer = retailers.find(other => other.slug === hostSlug)!;
  return {
    name,
    color,
    mobileImg: service + promotionPicturePath(slug),
    categoryIds: keys.map(key => departments[key].id),
    promoCode: canUse(promoCode) ? promoCode : null,
    retailersOrder: [{retailerId: retailer.id, order: 2}],
  };
};

interface StoresQuery {
  near: Point;
  now: number;
  categoryIds: readonly number[];
  vertical: string | undefined;
  label: string | undefined;
  text: string | undefined;
}

/** Returns stores that have products of these categories, or products in them that match the search. */
export const storesWithCategories = (
  shelves: Shelves,
  search: Search,
  {near, now, categoryIds, vertical, label, text}: StoresQuery,
): readonly Store[] => {
  const code = label ?? (vertical === 'restaurant' ? 'readyFood' : 'shopsFilter');
  return storesInList({near, now, method: 'by_courier', codes: [code]}).filter(({id}) =>
    (text ? search.find([id], text).offers : shelves.offers(id)).some(
      offer => offer.left > 0 && categoryIds.some(categoryId => isInCategory(offer, categoryId)),
    ),
  );
};

const flatten = (categories: readonly StoreCategory[]): readonly StoreCategory[] =>
  categories.flatMap(category => [category, ...flatten(category.children)]);

/** Returns these categories for each store, with their subcategories. */
export const flatCategoriesOf = (
  shelves: Shelves,
  storeIds: readonly number[],
  categoryIds: readonly number[],
): readonly FlatCategory[] =>
  storeIds.flatMap(storeId =>
    flatten(shelves.categories(storeId))
      .filter(({id}) => categoryIds.includes(id))
      .flatMap(({id, name, children}) => [
        {id, name, storeId, parentId: null},
        ...children.map(child => ({id: child.id, name: child.name, storeId, parentId: id})),
      ]),
  );
