import {townTime} from '../time';
import {findRoute, type Point, type Route} from './town';

const MINUTE_MS = 60_000;

/** In roubles. */
const START_PRICE = 189;
const PRICE_PER_KM = 22;
/** The maximum distance for a parcel. */
export const MAX_METRES = 7_000;

/** Speed in metres per minute, along the streets. */
const SPEED = 300;
const SEARCH_MINUTES = 3;
const FETCH_MINUTES = 12;
const HANDOVER_MINUTES = 3;

/** Returns the factor for the price when demand is high or few couriers work. */
const demandAt = (now: number): number => {
  const hour = Number(townTime(now).time.slice(0, 2));
  if (hour >= 18 && hour < 20) return 1.25;
  return hour >= 23 || hour < 7 ? 1.4 : 1;
};

export const parcelPriceOf = (metres: number, now: number): number =>
  Math.round((START_PRICE + (metres / 1000) * PRICE_PER_KM) * demandAt(now));

/** When the courier comes. Waiting is cheaper. */
export const parcelSlots = {
  ASAP: {title: 'Быстро', displayText: '5–15\u00a0минут', delay: 0, share: 1},
  HOUR: {title: 'Через час', displayText: '60–90\u00a0минут', delay: 60 * MINUTE_MS, share: 0.85},
} as const;
export type ParcelSlotId = keyof typeof parcelSlots;

export interface ParcelRoute {
  route: Route;
  isAcceptable: boolean;
  /** In roubles, for a courier called now. */
  price: number;
  /** These times are in milliseconds from the claim on. */
  assignedIn: number;
  pickupIn: number;
  deliveryIn: number;
}

/** Calculates the route, price and duration of a delivery. */
export const parcelRouteOf = (
  from: Point,
  to: Point,
  now: number,
  slotId: ParcelSlotId = 'ASAP',
): ParcelRoute => {
  const route = findRoute(from, to);
  const {delay, share} = parcelSlots[slotId];
  const pickupIn = delay + (SEARCH_MINUTES + FETCH_MINUTES) * MINUTE_MS;
  const minutes = Math.ceil(route.metres / SPEED) + HANDOVER_MINUTES;
  return {
    route,
    isAcceptable: route.metres <= MAX_METRES,
    price: Math.round(parcelPriceOf(route.metres, now) * share),
    assignedIn: SEARCH_MINUTES * MINUTE_MS,
    pickupIn,
    deliveryIn: pickupIn + minutes * MINUTE_MS,
  };
};
