import {townTime} from '../time';
import {isOpen, type Shift, shiftAt} from './opening-hours';
import {findRetailer} from './retailers';
import {seededRandom} from './seeded-random';
import type {Delivery, Retailer, Store} from './shop-model';
import {deliversTo} from './stores';
import {distance, houseAt, type Point} from './town';

export type StoreMethod = 'pickup' | 'by_courier';

export interface DeliveryQuery {
  /** Where the goods are delivered to. */
  to: Point;
  now: number;
  method: StoreMethod;
  /** The store's goods in the cart, in kopecks and grams. */
  cart?: {sum: number; weight: number};
}

export interface Slot {
  kind: 'on_demand' | 'courier' | 'pickup';
  startsAt: number;
  endsAt: number;
  /** Only for immediate delivery: minutes from the order to the door. */
  minutes?: readonly [from: number, to: number];
}

/** Orders from this sum on are delivered for this price, without surcharges for weight and service. */
export interface PriceStep {
  from: number;
  price: number;
}

/** The costs of an order apart from its goods, in kopecks. */
export interface DeliveryPrice {
  delivery: number;
  /** The part of `delivery` that is the surcharge for peak times. */
  surge: number;
  overweight: number;
  /** The fee for assembling the order. */
  assembly: number;
  service: number;
  total: number;
}

export type DeliveryRefusal =
  /** The store is closed. */
  | 'closed'
  /** The store has more orders than it can handle. */
  | 'full'
  /** The order is too heavy. */
  | 'heavy'
  /** The store doesn't deliver to this address, or doesn't offer this delivery method. */
  | 'unreachable';

export interface DeliveryTerms {
  /** The arrival time of an order placed now, or `null` if the store takes none. */
  next: Slot | null;
  refusal: DeliveryRefusal | null;
  minOrder: number;
  price: DeliveryPrice;
  /** Starts with the smallest order. The price never rises. */
  steps: readonly PriceStep[];
  hasSurge: boolean;
  /** A later time slot with a lower price. */
  cheaper: {next: Slot; price: DeliveryPrice; steps: readonly PriceStep[]} | null;
  /** In grams. A retailer with a van uses it for orders heavier than `courier`. */
  weight: {courier: number; van: number | null};
  shift: Shift;
}

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const FIVE_MINUTES_MS = 5 * MINUTE_MS;

/** Returns the peak times: evenings, and for restaurants also lunch on weekdays. */
const peakHoursOf = ({vertical}: Retailer, weekday: number): readonly (readonly [string, string])[] => {
  const evening = ['18:00', '21:00'] as const;
  const isWorkday = weekday < 5;
  return vertical === 'restaurant' && isWorkday ? [['13:00', '14:00'], evening] : [evening];
};

/** Returns the current peak time. There is none while the store is closed. */
const peakAt = (retailer: Retailer, now: number) => {
  if (!isOpen(retailer.hours, now)) return undefined;
  const {date, weekday, time} = townTime(now);
  const peak = peakHoursOf(retailer, weekday).find(([from, to]) => time >= from && time < to);
  return peak && {name: `${date} ${peak[0]}`, minutesLeft: minutesUntil(time, peak[1])};
};

const toMinutes = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3));
const minutesUntil = (time: string, later: string) => toMinutes(later) - toMinutes(time);

/** A student hall. So many students order here that all restaurants are overloaded. */
const STUDENT_HALL = {address: 'Кленовая улица, 10', metres: 150};

export const areRestaurantsOverloaded = (to: Point) =>
  distance(houseAt(STUDENT_HALL.address).point, to) < STUDENT_HALL.metres;

const isOverloaded = ({vertical}: Retailer, to: Point) =>
  vertical === 'restaurant' && areRestaurantsOverloaded(to);

/**
 * At peak times, two out of five stores raise their price, and one out of ten restaurants takes no orders.
 */
const SURGE_SHARE = 0.4;
const OVERLOADED_SHARE = 0.1;

const loadOf = (store: Store, retailer: Retailer, now: number) => {
  const peak = peakAt(retailer, now);
  const random = peak && seededRandom(`rush ${store.uuid} ${peak.name}`);
  if (random === undefined) return {surge: 0, isFull: false, peakEndsAt: now};
  return {
    // 50, 70 or 90 roubles.
    surge: random < SURGE_SHARE ? 5000 + Math.floor((random / SURGE_SHARE) * 3) * 2000 : 0,
    isFull: retailer.vertical === 'restaurant' && random > 1 - OVERLOADED_SHARE,
    peakEndsAt: Math.floor(now / MINUTE_MS + peak!.minutesLeft) * MINUTE_MS,
  };
};

/**
 * The surcharge for orders over two thirds of a courier's maximum: 50 roubles for each five kilograms,
 * rounded up.
 */
const overweightPrice = ({maxWeight}: Delivery, grams: number) =>
  Math.max(0, Math.ceil((grams - (maxWeight * 2) / 3) / 5000)) * 5000;

/** The rate in per cent of the goods, with the minimum and maximum in kopecks. */
export const serviceCharge = {rate: 2, min: 1900, max: 9900};

const servicePrice = (sum: number) => {
  if (sum === 0) return 0;
  const {rate, min, max} = serviceCharge;
  return Math.min(max, Math.max(min, Math.round((sum * rate) / 10_000) * 100));
};

const withTotal = (price: Omit<DeliveryPrice, 'total'>): DeliveryPrice => ({
  ...price,
  total: price.delivery + price.overweight + price.assembly + price.service,
});

/**
 * Pickup costs no delivery. At pickup points, assembling the order is free too, as the app promises there.
 */
const pickupPriceOf = ({assembly = 0}: Retailer, {isPickupPoint}: Store) =>
  withTotal({delivery: 0, surge: 0, overweight: 0, assembly: isPickupPoint ? 0 : assembly, service: 0});

/** The name of the assembly fee. */
export const assemblyTitle = ({vertical}: Pick<Retailer, 'vertical'>): string =>
  vertical === 'restaurant' ? 'Упаковка' : 'Сборка';

/**
 * Returns the index of the price step for a sum. A cart below the minimum order counts as the minimum order.
 */
export const stepAt = (steps: readonly PriceStep[], sum: number, minOrder: number): number =>
  Math.max(
    0,
    steps.findLastIndex(({from}) => Math.max(sum, minOrder) >= from),
  );

const deliveryPriceOf = (
  {assembly = 0}: Retailer,
  delivery: Delivery,
  steps: readonly PriceStep[],
  surge: number,
  cart: {sum: number; weight: number},
) =>
  withTotal({
    delivery: steps[stepAt(steps, cart.sum, delivery.minOrder)]!.price,
    surge,
    overweight: overweightPrice(delivery, cart.weight),
    assembly,
    service: servicePrice(cart.sum),
  });

/** Retailers whose couriers can carry this much also have a van. `MAX_VAN_WEIGHT` is its limit. In grams. */
const MIN_COURIER_LIMIT_WITH_VAN = 40_000;
const MAX_VAN_WEIGHT = 200_000;

/**
 * Returns the time slots of a day from the opening on. Each has two hours, or more if delivery takes longer.
 * The rest before closing is another slot if it has at least an hour.
 */
export const windowsIn = ({opensAt, closesAt}: Shift, {minutes: [, longest]}: Delivery): readonly Slot[] => {
  const length = Math.max(2, Math.ceil(longest / 60)) * HOUR_MS;
  const count = Math.max(1, Math.floor((closesAt - opensAt - HOUR_MS) / length) + 1);
  return Array.from({length: count}, (_, index) => {
    const startsAt = opensAt + index * length;
    return {
      kind: 'courier',
      startsAt,
      endsAt: index === 0 ? startsAt + length : Math.min(startsAt + length, closesAt),
    };
  });
};

/**
 * Returns the soonest delivery: at once while the store is open, otherwise in the first time slot after it
 * opens.
 */
const soonestDeliveryOf = ({hours, delivery}: Retailer, now: number): Slot => {
  const [from, to] = delivery!.minutes;
  if (isOpen(hours, now))
    return {
      kind: 'on_demand',
      startsAt: now + from * MINUTE_MS,
      endsAt: now + to * MINUTE_MS,
      minutes: [from, to],
    };
  return windowsIn(shiftAt(hours, now), delivery!)[0]!;
};

/** Returns the first time slot after the peak. */
const firstSlotAfterPeak = ({hours, delivery}: Retailer, peakEndsAt: number): Slot => {
  const shift = shiftAt(hours, peakEndsAt);
  const tonight = windowsIn(shift, delivery!).find(({startsAt}) => startsAt >= peakEndsAt);
  return tonight ?? windowsIn(shiftAt(hours, shift.closesAt), delivery!)[0]!;
};

/**
 * Returns when an order is ready for pickup. If that is after closing, it is ready the next morning. Pickup
 * points get their orders by van in the morning.
 */
const soonestPickupOf = ({hours, pickup}: Retailer, {isPickupPoint}: Store, now: number): Slot => {
  const preparationMs = (isPickupPoint ? 60 : (pickup?.minutes ?? 0)) * MINUTE_MS;
  const preparationStart = isPickupPoint ? shiftAt(hours, now).closesAt : now;
  const readyAt = Math.max(preparationStart, shiftAt(hours, preparationStart).opensAt) + preparationMs;
  // Round up to five minutes.
  const ready = Math.ceil(readyAt / FIVE_MINUTES_MS) * FIVE_MINUTES_MS;
  const {opensAt, closesAt} = shiftAt(hours, ready);
  const startsAt = opensAt <= ready ? ready : opensAt + preparationMs;
  return {kind: 'pickup', startsAt, endsAt: closesAt};
};

const pickupTerms = (store: Store, retailer: Retailer, now: number): DeliveryTerms => {
  const {pickup, hours} = retailer;
  return {
    next: pickup && soonestPickupOf(retailer, store, now),
    refusal: pickup ? null : 'unreachable',
    minOrder: pickup?.minOrder ?? 0,
    price: pickupPriceOf(retailer, store),
    steps: [{from: 0, price: 0}],
    hasSurge: false,
    cheaper: null,
    weight: {courier: Number.POSITIVE_INFINITY, van: null},
    shift: shiftAt(hours, now),
  };
};

const EMPTY_CART = {sum: 0, weight: 0};

/** In grams. Orders from the courier's limit on go by van, if the retailer has one. */
const weightLimits = ({maxWeight}: Delivery) => ({
  courier: maxWeight,
  van: maxWeight >= MIN_COURIER_LIMIT_WITH_VAN ? MAX_VAN_WEIGHT : null,
});

const isTooHeavy = (delivery: Delivery, weight: number): boolean => {
  const {courier, van} = weightLimits(delivery);
  return van === null ? weight >= courier : weight > van;
};

/**
 * Returns why a store takes no orders. A closed restaurant takes none, but other stores deliver in the
 * morning.
 */
const refusalOf = (
  store: Store,
  retailer: Retailer,
  {to, now, cart = EMPTY_CART}: DeliveryQuery,
  isFull: boolean,
): DeliveryRefusal | null => {
  const {vertical, hours, delivery} = retailer;
  if (!deliversTo(store, to)) return 'unreachable';
  if (vertical === 'restaurant' && !isOpen(hours, now)) return 'closed';
  if (isFull || isOverloaded(retailer, to)) return 'full';
  return delivery && isTooHeavy(delivery, cart.weight) ? 'heavy' : null;
};

/**
 * Returns the current price and time of a delivery. Lists, the cart and the checkout all use this function,
 * so that customers see the same price everywhere.
 */
export const termsOf = (store: Store, query: DeliveryQuery): DeliveryTerms => {
  const {now, method, cart = EMPTY_CART} = query;
  const retailer = findRetailer(store.retailerId)!;
  const {delivery, hours} = retailer;
  if (method === 'pickup') return pickupTerms(store, retailer, now);
  if (!delivery) return {...pickupTerms(store, retailer, now), next: null, refusal: 'unreachable'};
  const {surge, isFull, peakEndsAt} = loadOf(store, retailer, now);
  const refusal = refusalOf(store, retailer, query, isFull);
  const tiersWithoutSurge = delivery.tiers;
  const steps = tiersWithoutSurge.map(({from, price}) => ({from, price: price + surge}));
  return {
    next: refusal ? null : soonestDeliveryOf(retailer, now),
    refusal,
    minOrder: delivery.minOrder,
    price: deliveryPriceOf(retailer, delivery, steps, surge, cart),
    steps,
    hasSurge: surge > 0,
    cheaper:
      surge > 0 && !refusal && retailer.vertical !== 'restaurant'
        ? {
            next: firstSlotAfterPeak(retailer, peakEndsAt),
            price: deliveryPriceOf(retailer, delivery, tiersWithoutSurge, 0, cart),
            steps: tiersWithoutSurge,
          }
        : null,
    weight: weightLimits(delivery),
    shift: shiftAt(hours, now),
  };
};
