import {uuidOf} from '../ids';
import {findRetailer, retailers} from './retailers';
import type {Retailer, Store} from './shop-model';
import {stores} from './stores';
import {distance, type Point, town} from './town';

interface Category {
  code: string;
  title: string;
  has: (retailer: Retailer) => boolean;
}

const hasLabel =
  (code: string) =>
  ({labels}: Retailer) =>
    labels.includes(code);
const sellsAlcohol = ({sells}: Retailer) => sells.alcohol !== undefined;
const sellsFood = ({sells}: Retailer) => sells.snacks !== undefined || sells.fish !== undefined;

/** Categories for pickup. They depend on what a store sells, not on its kind. */
const categories: readonly Category[] = [
  {code: 'grocery', title: 'Продукты', has: sellsFood},
  {code: 'pharmacy', title: 'Лекарства', has: hasLabel('pharmacy')},
  {code: 'alcohol', title: 'Алкоголь', has: sellsAlcohol},
  {code: 'zoo', title: 'Зоотовары', has: hasLabel('zoo')},
  {code: 'household', title: 'Для дома', has: ({sells}) => sells.household !== undefined},
];

/** Categories of the main screen that have another name here. */
const sameAs: Readonly<Record<string, string>> = {sale_alcohol: 'alcohol'};

export const isOfPickupCategory = (retailer: Retailer, code: string | undefined): boolean =>
  categories.find(category => category.code === (sameAs[code ?? ''] ?? code))?.has(retailer) ??
  (code === undefined || code === 'pickup' || retailer.labels.includes(code));

export interface PickupArea {
  near: Point;
  /** In metres. Negative means no limit. */
  radius?: number | undefined;
  cityId?: number | undefined;
  /** Only stores of this retailer. */
  retailerId?: number | undefined;
}

/** Returns the stores with pickup, the nearest first. Restaurants are only included if asked for. */
export const pickupStoresIn = ({
  near,
  radius = -1,
  cityId,
  retailerId: only,
}: PickupArea): readonly Store[] => {
  if (cityId !== undefined && cityId !== town.cityId) return [];
  return stores()
    .filter(({retailerId}) => {
      const retailer = findRetailer(retailerId);
      if (!retailer?.pickup) return false;
      return only === undefined ? retailer.vertical !== 'restaurant' : retailerId === only;
    })
    .map(store => ({store, metres: distance(store.house.point, near)}))
    .filter(({metres}) => radius < 0 || metres <= radius)
    .toSorted((one, other) => one.metres - other.metres)
    .map(({store}) => store);
};

/** Returns the categories that these stores have. */
export const pickupLabelsOf = (found: readonly Store[]) => {
  const there = new Set(found.map(({retailerId}) => retailerId));
  return categories
    .filter(({has}) => retailers.some(retailer => there.has(retailer.id) && has(retailer)))
    .map(({code, title}) => ({uuid: uuidOf(`pickup label ${code}`), code, title}));
};
