import type {
  BusinessLunchDTO,
  ComboDTO,
  Dish,
  DishSet,
} from '../../packages/restaurants/fmodule-business-lunch/src/shared/records';
import type {Offer} from './assortment';
import {termsOf} from './delivery-terms';
import type {MenuKey} from './goods/menus';
import {productAnswerOf, type ResponseContext} from './products';
import type {RestaurantQuery} from './restaurant-answers';
import {listRestaurants} from './restaurant-lists';
import {kitchens} from './restaurants';
import {findRetailer} from './retailers';
import type {Shelves} from './shelves';
import type {Store} from './shop-model';

/** Menus of restaurants that offer business lunches. */
const lunchMenus: readonly MenuKey[] = [
  'bowls',
  'burgers',
  'curry',
  'dumplings',
  'georgian',
  'noodles',
  'pasta',
  'pho',
  'pilaf',
  'pizza',
  'poke',
  'soups',
  'tatar',
];

const SOUP = 1;
const SALAD = 2;
const HOT = 3;
/** The app recognises drinks by this id. */
const DRINK = 4;
const DESSERT = 5;
const SNACK = 6;

interface DishType {
  id: number;
  /** Must also fit after "Заменить на". */
  name: string;
  /** Matches the names of such dishes. */
  words?: RegExp;
  /** Matches the menu sections of such dishes, whatever their names are. */
  section?: RegExp;
}

/** The first match is the type of a dish. Combos list their dishes in this order. */
const types: readonly DishType[] = [
  {id: SOUP, name: 'Суп', words: /суп|борщ|^щи |^уха|солянка|шурпа|харчо|минестроне|^фо |^бун бо|^том ям/i},
  {id: HOT, name: 'Горячее'},
  {id: SALAD, name: 'Салат', words: /салат|цезарь|оливье|винегрет|капрезе|пхали/i},
  {id: SNACK, name: 'Закуски', section: /закуск|к бургеру|из тандыра|выпечка|лепёшки/i},
  {
    id: DRINK,
    name: 'Напиток',
    words: /^(морс|компот|лимонад|смузи|айран|чай|кола|коктейль|ласси|кофе|вода) /i,
    section: /^напитки$/i,
  },
  {id: DESSERT, name: 'Десерт', words: /^(чак-чак|тирамису|панна-котта|сорбет|талкыш|губадия)/i},
];

const typeOf = ({goods}: Offer, section: string): number =>
  (
    types.find(({words}) => words?.test(`${goods.name} `)) ??
    types.find(type => type.section?.test(section)) ?? {id: HOT}
  ).id;

/** In kopecks. More expensive dishes are for two. */
const MAX_DISH_PRICE = 50_000;

interface LunchDish {
  offer: Offer;
  type: number;
}

/** Whether the dish can be ordered with its default options. */
const needsNoOptions = ({offer}: LunchDish) =>
  offer.goods.options.every(({min, items}) => items.filter(({isUsual}) => isUsual).length >= min);

/** Returns the dishes for today's combos of a restaurant. Only the smallest size of each dish is used. */
const dishesOf = (shelves: Shelves, storeId: number): readonly LunchDish[] => {
  const sections = new Map(shelves.categories(storeId).map(({id, name}) => [id, name]));
  return shelves
    .offers(storeId)
    .filter(
      offer => offer.left > 0 && offer.price <= MAX_DISH_PRICE && shelves.sizes(offer)[0]?.id === offer.id,
    )
    .map(offer => ({offer, type: typeOf(offer, sections.get(offer.goods.categoryId) ?? '')}))
    .toSorted((one, other) => Number(needsNoOptions(other)) - Number(needsNoOptions(one)));
};

/** Combinations of dish types that make a meal. */
const meals = [
  [SOUP, HOT, DRINK],
  [HOT, SALAD, DRINK],
  [SOUP, HOT, SALAD],
  [HOT, SNACK, DRINK],
  [SOUP, SNACK, DRINK],
  [SOUP, SALAD, DRINK],
  [HOT, DRINK, DESSERT],
  [SOUP, HOT, SNACK],
  [HOT, DRINK],
  [SOUP, HOT],
] as const;
const COMBO_ROUNDS = 3;

type LunchCombo = readonly LunchDish[];

const sumOf = (combo: LunchCombo) => combo.reduce((sum, {offer}) => sum + offer.price, 0);

/** Makes combos of three dishes if possible. Each round uses other dishes. */
const combosOf = (dishes: readonly LunchDish[]): readonly LunchCombo[] => {
  const possible = meals.filter(meal => meal.every(type => dishes.some(dish => dish.type === type)));
  const full = possible.filter(({length}) => length > 2);
  const combos = Array.from({length: COMBO_ROUNDS}, (_, round) =>
    (full.length > 0 ? full : possible).map((meal, place) =>
      meal.map(type => {
        const ofType = dishes.filter(dish => dish.type === type);
        return ofType[(round + place) % ofType.length]!;
      }),
    ),
  ).flat();
  const seenCombos = new Set<string>();
  return combos.filter(combo => {
    const key = combo.map(({offer}) => offer.id).join();
    return seenCombos.size < seenCombos.add(key).size;
  });
};

const dishAnswerOf = ({offer, type}: LunchDish, responseContext: ResponseContext): Dish => ({
  ...productAnswerOf(offer, responseContext),
  type,
  withOptions: offer.goods.options.length > 0,
});

const comboAnswerOf = (combo: LunchCombo, responseContext: ResponseContext): ComboDTO => ({
  totalPrice: sumOf(combo) / 100,
  dishes: combo.map(dish => dishAnswerOf(dish, responseContext)),
});

/** Returns all dishes for the combos of a restaurant, grouped by type. */
export const dishSetsOf = (shelves: Shelves, {id}: Store, responseContext: ResponseContext): DishSet[] => {
  const dishes = dishesOf(shelves, id);
  return types
    .map(({id: type, name}) => ({
      dishType: {id: type, name},
      dishes: dishes.filter(dish => dish.type === type).map(dish => dishAnswerOf(dish, responseContext)),
    }))
    .filter(({dishes: ofType}) => ofType.length > 0);
};

export interface LunchFilters {
  /** The code of a cuisine. */
  cuisineId?: string | undefined;
  /** Each combo contains all these types. */
  dishTypeIds?: readonly number[] | undefined;
  /** In roubles, for all combos of the order together. */
  priceLimit?: number | undefined;
  amount?: number | undefined;
}

const matchesFilters =
  ({dishTypeIds = [], priceLimit = Number.POSITIVE_INFINITY, amount = 1}: LunchFilters) =>
  (combo: LunchCombo): boolean =>
    dishTypeIds.every(id => combo.some(({type}) => type === id)) &&
    (sumOf(combo) * amount) / 100 <= priceLimit;

/** Returns the next combo after the one with these dishes. */
export const anotherComboOf = (
  shelves: Shelves,
  {id}: Store,
  {previousSkus, ...filters}: LunchFilters & {readonly previousSkus: readonly string[]},
  responseContext: ResponseContext,
): ComboDTO | undefined => {
  const combos = combosOf(dishesOf(shelves, id)).filter(matchesFilters(filters));
  const name = (skus: readonly string[]) => skus.toSorted().join();
  const place = combos.findIndex(
    combo => name(combo.map(({offer}) => offer.goods.sku)) === name(previousSkus),
  );
  const next = combos[(place + 1) % combos.length];
  return next && comboAnswerOf(next, responseContext);
};

interface Lunch {
  store: Store;
  combos: readonly LunchCombo[];
}

const isLunchMenu = (menu: MenuKey | null) => menu !== null && lunchMenus.includes(menu);

type PlaceAndTime = Pick<RestaurantQuery, 'near' | 'now'>;

/** Whether the restaurant has business lunches and delivers to this address now. */
export const deliversLunches = (store: Store, {near, now}: PlaceAndTime): boolean =>
  isLunchMenu(findRetailer(store.retailerId)!.menu) &&
  Boolean(termsOf(store, {to: near, now, method: 'by_courier'}).next);

/** Returns the lunches of all open restaurants that deliver to this address, the soonest first. */
const lunchesAt = (restaurantQuery: RestaurantQuery, filters: LunchFilters = {}): readonly Lunch[] => {
  const {cuisineId} = filters;
  return listRestaurants(restaurantQuery).flatMap(store => {
    if (!deliversLunches(store, restaurantQuery)) return [];
    if (cuisineId && !findRetailer(store.retailerId)!.labels.includes(cuisineId)) return [];
    const combos = combosOf(dishesOf(restaurantQuery.shelves, store.id)).filter(matchesFilters(filters));
    return combos.length > 0 ? [{store, combos}] : [];
  });
};

export const lunchAnswersAt = (
  restaurantQuery: RestaurantQuery,
  filters?: LunchFilters,
): readonly BusinessLunchDTO[] =>
  lunchesAt(restaurantQuery, filters).map(({store, combos}) => {
    const next = termsOf(store, {
      to: restaurantQuery.near,
      now: restaurantQuery.now,
      method: 'by_courier',
    }).next;
    const [from, to] = next?.minutes ?? [];
    return {
      storeId: store.id,
      retailerName: findRetailer(store.retailerId)!.name,
      deliveryMinutes: from && to ? {from, to} : null,
      // The card of a restaurant shows only one combo. The customer can request others.
      dishSets: combos.slice(0, 1).map(combo => comboAnswerOf(combo, restaurantQuery)),
    };
  });

const PRICE_STEP = 100;
const MAX_COMBOS = 5;

/** Returns the filters for the lunches at this address. */
export const lunchFiltersAt = (restaurantQuery: RestaurantQuery) => {
  const lunches = lunchesAt(restaurantQuery);
  if (lunches.length === 0) return [];
  const combos = lunches.flatMap(lunch => lunch.combos);
  const labels = new Set(lunches.flatMap(({store}) => findRetailer(store.retailerId)!.labels));
  const prices = combos.map(combo => sumOf(combo) / 100);
  return [
    {
      type: 'cuisines' as const,
      data: kitchens.filter(({code}) => labels.has(code)).map(({code, title}) => ({id: code, name: title})),
    },
    {type: 'amountOfCombo' as const, min: 1, max: MAX_COMBOS},
    {
      type: 'priceLimit' as const,
      min: Math.ceil(Math.min(...prices) / PRICE_STEP) * PRICE_STEP,
      max: Math.ceil(Math.max(...prices) / PRICE_STEP) * PRICE_STEP,
      step: PRICE_STEP,
    },
    ...types
      .filter(({id}) => combos.some(combo => combo.some(({type}) => type === id)))
      .map(({id, name}) => ({type: 'dishType' as const, id, name})),
  ];
};
