import {townTime} from '../time';
import {isOpen, shiftAt} from './hours';
import {dayOf} from './order-page';
import {isOfPickupCategory, pickupStoresIn} from './pickup';
import {findRetailer} from './retailers';
import type {Store} from './shop-model';
import {distance, type Point, town} from './town';

export interface Box {
  northEast: Point;
  southWest: Point;
}

/** Metres between a box's corners; over a larger one the shops would be a heap. */
const LARGEST_BOX = 30_000;

/** So many emblems fit side by side on a phone's map. */
const EMBLEMS_ACROSS = 9;

export const isTooLarge = ({northEast, southWest}: Box) => distance(northEast, southWest) > LARGEST_BOX;

const isInside = ({northEast, southWest}: Box, {lat, lon}: Point) =>
  lat >= southWest.lat && lat <= northEast.lat && lon >= southWest.lon && lon <= northEast.lon;

interface Wanted {
  labelCode?: string | undefined;
  retailerIds?: readonly number[] | undefined;
}

/** Where orders can be collected inside the box, each with whether there is room for its emblem. */
export const storesOnMap = (box: Box, {labelCode, retailerIds}: Wanted) => {
  const known = pickupStoresIn({near: town.center}).filter(({retailerId, isPickupPoint}) =>
    retailerIds
      ? retailerIds.includes(retailerId)
      : // At a pickup point the shelves of many retailers would be one mark over the other.
        !isPickupPoint && isOfPickupCategory(findRetailer(retailerId)!, labelCode),
  );
  const {northEast, southWest} = box;
  const width = distance(southWest, {lat: southWest.lat, lon: northEast.lon});
  // Of the whole town, so that a mark keeps its look while the map moves.
  const marked: Store[] = [];
  for (const store of known)
    if (marked.every(other => distance(other.house.point, store.house.point) > width / EMBLEMS_ACROSS))
      marked.push(store);
  return known
    .filter(({house}) => isInside(box, house.point))
    .map(store => ({store, isMarked: marked.includes(store)}));
};

/** "до 22:00" while it is open, else when it opens. */
export const openingText = ({retailerId}: Store, now: number): string => {
  const {hours} = findRetailer(retailerId)!;
  const {opensAt, closesAt} = shiftAt(hours, now);
  if (closesAt - opensAt >= 24 * 60 * 60_000) return 'Круглосуточно';
  if (isOpen(hours, now)) return `Открыто до\u00a0${townTime(closesAt).time}`;
  const day = dayOf(opensAt, now);
  return `Откроется ${day === 'сегодня' ? '' : `${day} `}в\u00a0${townTime(opensAt).time}`;
};

/** How far somebody goes to a shelf where orders of many shops wait. */
const POINT_RADIUS = 3000;

/** The town's pickup points near a place, one record for each retailer there, the nearest first. */
export const pickupPointsNear = (near: Point) =>
  pickupStoresIn({near, radius: POINT_RADIUS})
    .filter(({isPickupPoint}) => isPickupPoint)
    .map(store => ({store, metres: Math.floor(distance(store.house.point, near))}));
