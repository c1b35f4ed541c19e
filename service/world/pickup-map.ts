import {townTime} from '../time';
import {isOpen, shiftAt} from './opening-hours';
import {formatDay} from './order-page';
import {isOfPickupCategory, pickupStoresIn} from './pickup';
import {findRetailer} from './retailers';
import type {Store} from './shop-model';
import {distance, type Point, town} from './town';

export interface Box {
  northEast: Point;
  southWest: Point;
}

/** Maximum diagonal of the visible map in metres. On a larger one, stores would overlap. */
const MAX_DIAGONAL_METRES = 30_000;

/** How many logos fit side by side on a phone. */
const EMBLEMS_ACROSS = 9;

export const isTooLarge = ({northEast, southWest}: Box) =>
  distance(northEast, southWest) > MAX_DIAGONAL_METRES;

const isInside = ({northEast, southWest}: Box, {lat, lon}: Point) =>
  lat >= southWest.lat && lat <= northEast.lat && lon >= southWest.lon && lon <= northEast.lon;

interface MapFilter {
  labelCode?: string | undefined;
  retailerIds?: readonly number[] | undefined;
}

/** Returns the stores with pickup in the visible map, and whether there is room for their logos. */
export const storesOnMap = (box: Box, {labelCode, retailerIds}: MapFilter) => {
  const known = pickupStoresIn({near: town.center}).filter(({retailerId, isPickupPoint}) =>
    retailerIds
      ? retailerIds.includes(retailerId)
      : // The retailers of a pickup point would overlap.
        !isPickupPoint && isOfPickupCategory(findRetailer(retailerId)!, labelCode),
  );
  const {northEast, southWest} = box;
  const width = distance(southWest, {lat: southWest.lat, lon: northEast.lon});
  // Calculated for the whole town, so that markers don't change while the map moves.
  const marked: Store[] = [];
  for (const store of known)
    if (marked.every(other => distance(other.house.point, store.house.point) > width / EMBLEMS_ACROSS))
      marked.push(store);
  return known
    .filter(({house}) => isInside(box, house.point))
    .map(store => ({store, isMarked: marked.includes(store)}));
};

/** Returns the closing time of an open store, or the next opening time of a closed one. */
export const openingText = ({retailerId}: Store, now: number): string => {
  const {hours} = findRetailer(retailerId)!;
  const {opensAt, closesAt} = shiftAt(hours, now);
  if (closesAt - opensAt >= 24 * 60 * 60_000) return 'Круглосуточно';
  if (isOpen(hours, now)) return `Открыто до\u00a0${townTime(closesAt).time}`;
  const day = formatDay(opensAt, now);
  return `Откроется ${day === 'сегодня' ? '' : `${day} `}в\u00a0${townTime(opensAt).time}`;
};

/** How far a customer would go to a pickup point, in metres. */
const POINT_RADIUS_METRES = 3000;

/**
 * Returns the pickup points near an address, the nearest first. A pickup point has one record for each
 * retailer.
 */
export const pickupPointsNear = (near: Point) =>
  pickupStoresIn({near, radius: POINT_RADIUS_METRES})
    .filter(({isPickupPoint}) => isPickupPoint)
    .map(store => ({store, metres: Math.floor(distance(store.house.point, near))}));
