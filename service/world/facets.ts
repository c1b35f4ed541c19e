import type {Facet} from '../../packages/catalogue/smodule-product-facets/src/facets';
import type {Offer} from './assortment';
import {departments} from './goods';
import {cheese} from './goods/cheese';
import {dairy} from './goods/dairy';
import {menus} from './goods/menus';
import type {Goods} from './goods/model';
import {pets} from './goods/pets';
import {ratingOf} from './reviews';

export {sortOffers, sortOptionsOf} from './sorting';

/** The chosen values of each facet, by the facet's key. */
export type ChosenFilters = Readonly<Record<string, readonly string[]>>;

/** As in "filter[brand]=a,b". */
const FILTER = /^filter\[(.+)\]$/;

/** Reads the chosen filters from the query of a request. */
export const readFilter = (query: unknown): ChosenFilters =>
  Object.fromEntries(
    Object.entries(Object(query)).flatMap(([name, values]) => {
      const [, key] = FILTER.exec(name) ?? [];
      return key ? [[key, String(values).split(',')]] : [];
    }),
  );

interface FacetKind extends Pick<Facet, 'key' | 'name' | 'type'> {
  /** Whether the facet is shown only if all products belong to one category. */
  needsOneCategory?: boolean;
  /**
   * The values that these products offer. Queries separate values with commas, so a value must not contain
   * one.
   */
  valuesOf: (offers: readonly Offer[]) => readonly (string | number)[];
  nameOf: (value: string) => string | undefined;
  /** Creates a test for one value, which then runs for all products. */
  makeTest: (value: string) => (offer: Offer) => boolean;
}

const distinct = <T>(values: Iterable<T>): readonly T[] => [...new Set(values)];

const countIn = (offers: readonly Offer[], {makeTest}: FacetKind, value: string | number) =>
  offers.filter(makeTest(String(value))).length;

/** Names of all departments and categories by id, in the order of the catalogue. */
const names = new Map<number, string>();
for (const {id, name, categories} of [...Object.values(departments), ...Object.values(menus)]) {
  names.set(id, name);
  for (const [index, category] of categories.entries()) names.set(id * 100 + index + 1, category.name);
}

const categoriesIn = (offers: readonly Offer[]) => distinct(offers.map(({goods}) => goods.categoryId));

const category: FacetKind = {
  key: 'category',
  name: 'Категория',
  type: 'SELECT',
  valuesOf: offers => {
    const above = distinct(offers.map(({goods}) => goods.departmentId));
    const ids = above.length > 1 ? above : categoriesIn(offers);
    return [...names.keys()].filter(id => ids.includes(id));
  },
  nameOf: value => names.get(Number(value)),
  makeTest: value => {
    const id = Number(value);
    return ({goods}) => goods.departmentId === id || goods.categoryId === id;
  },
};

const discounted: FacetKind = {
  key: 'discounted',
  name: 'Товары со\u00a0скидкой',
  type: 'TOGGLE',
  valuesOf: () => [1],
  nameOf: () => 'Со\u00a0скидкой',
  makeTest:
    () =>
    ({oldPrice}) =>
      oldPrice !== null,
};

const ROUND = [1, 1.5, 2, 3, 5, 7, 10];

/** Returns the nearest round sum, in roubles. */
const roundSum = (kopecks: number): number => {
  const roubles = Math.max(kopecks / 100, 10);
  const scale = 10 ** Math.floor(Math.log10(roubles));
  const distance = (digit: number) => Math.abs(digit * scale - roubles);
  return scale * ROUND.reduce((best, digit) => (distance(digit) < distance(best) ? digit : best));
};

const inRoubles = (sum: string) => `${Number(sum).toLocaleString('ru-RU')}\u00a0₽`;

/** Ranges as in "100-300", in roubles. Either end can be missing. */
const price: FacetKind = {
  key: 'price',
  name: 'Цена',
  type: 'MULTI_SELECT',
  valuesOf: offers => {
    const sorted = offers.map(offer => offer.price).toSorted((one, other) => one - other);
    const steps = distinct(
      [0.25, 0.5, 0.75].map(share => roundSum(sorted[Math.floor(sorted.length * share)] ?? 0)),
    );
    return ['', ...steps].map((from, index) => `${from}-${steps[index] ?? ''}`);
  },
  nameOf: value => {
    const [from, to] = value.split('-');
    if (!from) return to && `До\u00a0${inRoubles(to)}`;
    return to ? `${from}–${inRoubles(to)}` : `От\u00a0${inRoubles(from)}`;
  },
  makeTest: value => {
    const [from, to] = value.split('-').map(end => Number(end) * 100);
    return offer => offer.price >= from! && (!to || offer.price < to);
  },
};

const toValue = (text: string) => text.replaceAll(',', '.');
const toText = (value: string) => value.replaceAll('.', ',');

/** Creates a facet whose values are words from the products themselves. */
const makeWordFacet = (
  kind: Pick<FacetKind, 'key' | 'name' | 'needsOneCategory'>,
  wordOf: (goods: Goods) => string | null,
  order: (one: Goods, other: Goods) => number,
): FacetKind => ({
  ...kind,
  type: 'MULTI_SELECT',
  valuesOf: offers => {
    const goods = new Map(offers.map(offer => [wordOf(offer.goods), offer.goods]));
    goods.delete(null);
    return [...goods.values()].toSorted(order).map(one => toValue(wordOf(one)!));
  },
  nameOf: toText,
  makeTest: value => {
    const word = toText(value);
    return ({goods}) => wordOf(goods) === word;
  },
});

const makerOf = ({maker}: Goods) => maker;
const brand = makeWordFacet({key: 'brand', name: 'Бренд'}, makerOf, (one, other) =>
  makerOf(one)!.localeCompare(makerOf(other)!, 'ru'),
);

const country = makeWordFacet(
  {key: 'country', name: 'Страна'},
  goods => goods.country,
  (one, other) => one.country.localeCompare(other.country, 'ru'),
);

const size = makeWordFacet(
  {key: 'package', name: 'Фасовка', needsOneCategory: true},
  goods => goods.size.text,
  (one, other) => one.grams - other.grams || one.size.amount - other.size.amount,
);

const PERCENT = /^[\d,]+(?:–[\d,]+)?%/;
const fatOf = ({departmentId, sort}: Goods): string | null =>
  departmentId === dairy.id || departmentId === cheese.id ? (PERCENT.exec(sort)?.[0] ?? null) : null;
const percentOf = (goods: Goods) => Number.parseFloat(toValue(fatOf(goods) ?? ''));

const fat = makeWordFacet(
  {key: 'fat', name: 'Жирность', needsOneCategory: true},
  fatOf,
  (one, other) => percentOf(one) - percentOf(other),
);

const SUGAR = /сахар|сироп|мёд|патока|глюкоз|фруктоз|шоколад|варень|джем/i;
const LACTOSE_FREE = /безлактоз|растительн/i;
const MUCH_PROTEIN = 0.2;

/** Whether at least a fifth of the product's energy comes from protein. */
const isRichInProtein = ({facts}: Goods): boolean => {
  if (!facts) return false;
  const [protein, fats, carbohydrates] = facts;
  return protein >= 5 && protein * 4 >= MUCH_PROTEIN * (protein * 4 + fats * 9 + carbohydrates * 4);
};

const diets: Readonly<Record<string, {name: string; fits: (goods: Goods) => boolean}>> = {
  sugar_free: {
    name: 'Без сахара',
    fits: ({name, ingredients}) =>
      name.includes('без сахара') || (ingredients !== null && !SUGAR.test(ingredients)),
  },
  lactose_free: {name: 'Без лактозы', fits: ({name}) => LACTOSE_FREE.test(name)},
  protein: {name: 'Много белка', fits: isRichInProtein},
};

const diet: FacetKind = {
  key: 'diet',
  name: 'Состав',
  type: 'MULTI_SELECT',
  valuesOf: () => Object.keys(diets),
  nameOf: value => diets[value]?.name,
  makeTest:
    value =>
    ({goods}) =>
      goods.facts !== null && goods.departmentId !== pets.id && (diets[value]?.fits(goods) ?? false),
};

const rating: FacetKind = {
  key: 'rating',
  name: 'Оценка покупателей',
  type: 'SELECT',
  valuesOf: () => [4.5, 4.7],
  nameOf: value => `От\u00a0${toText(value)}`,
  makeTest:
    value =>
    ({goods}) =>
      (ratingOf(goods)?.score ?? 0) >= Number(value),
};

const kinds: readonly FacetKind[] = [category, discounted, price, brand, fat, diet, size, country, rating];

/** Returns the products that match at least one value of each facet. Unknown facets are ignored. */
export const filterOffers = (
  offers: readonly Offer[],
  chosen: ChosenFilters,
  except?: FacetKind,
): readonly Offer[] =>
  kinds.reduce((left, kind) => {
    const values = kind === except ? [] : (chosen[kind.key] ?? []);
    const tests = values.map(kind.makeTest);
    return tests.length > 0 ? left.filter(offer => tests.some(has => has(offer))) : left;
  }, offers);

/** How many options of a facet are shown at first: those with the most products. */
const MAX_INITIAL_OPTIONS = 8;

/** Leaves out values that all products have, or none. */
const offeredValues = (kind: FacetKind, offers: readonly Offer[]): readonly (string | number)[] => {
  if (kind.needsOneCategory && categoriesIn(offers).length > 1) return [];
  return kind.valuesOf(offers).filter(value => {
    const count = countIn(offers, kind, value);
    return count > 0 && count < offers.length;
  });
};

const optionsOf = (kind: FacetKind, offers: readonly Offer[], chosen: ChosenFilters): Facet['options'] => {
  const active = chosen[kind.key] ?? [];
  const offered = offeredValues(kind, offers);
  // Keep values that were chosen in another category, so that the customer can clear them.
  const values = distinct([...offered.map(String), ...active]);
  const sizes = new Map(values.map(value => [value, countIn(offers, kind, value)]));
  const largest = values
    .toSorted((one, other) => sizes.get(other)! - sizes.get(one)!)
    .slice(0, MAX_INITIAL_OPTIONS);
  const left = filterOffers(offers, chosen, kind);
  return values.flatMap(value => {
    const name = kind.nameOf(value);
    if (!name) return [];
    return {
      value: offered.find(other => String(other) === value) ?? value,
      name,
      active: active.includes(value),
      priority: largest.includes(value),
      // Chosen values are always visible.
      localVisible: active.includes(value),
      count: countIn(left, kind, value),
    };
  });
};

/**
 * Returns the facets for these products, or for those of the chosen category. Otherwise, the options stay the
 * same whatever is chosen. Their counts take the other facets into account.
 */
export const facetsOf = (offers: readonly Offer[], chosen: ChosenFilters): readonly Facet[] => {
  const inCategory = filterOffers(offers, {category: chosen.category ?? []});
  return kinds.flatMap(kind => {
    const {key, name, type} = kind;
    const options = optionsOf(kind, kind === category ? offers : inCategory, chosen);
    const isActive = Boolean(chosen[key]?.length);
    return options.length > 0 ? {key, name, type, isActive, options} : [];
  });
};
