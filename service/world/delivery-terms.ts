import {townTime} from '../time';
import {chance} from './chance';
import {isOpen, type Shift, shiftAt} from './hours';
import {findRetailer} from './retailers';
import type {Delivery, Retailer, Store} from './shop-model';
import {delivers} from './stores';
import {distance, houseAt, type Point} from './town';

export type StoreMethod = 'pickup' | 'by_courier';

export interface TermsQuestion {
  /** Where the goods are to go. */
  to: Point;
  now: number;
  method: StoreMethod;
  /** The store's goods in the cart: kopecks and grams. */
  cart?: {sum: number; weight: number};
}

export interface Slot {
  kind: 'on_demand' | 'courier' | 'pickup';
  startsAt: number;
  endsAt: number;
  /** Of a courier who sets out at once: minutes from the order to the door. */
  minutes?: readonly [from: number, to: number];
}

/** An order from this sum on is delivered for this price, whatever is added for weight and service. */
export interface PriceStep {
  from: number;
  price: number;
}

/** What an order costs beside its goods, in kopecks. */
export interface DeliveryPrice {
  delivery: number;
  /** How much of `delivery` is due to the many orders of the hour. */
  surge: number;
  overweight: number;
  /** For the work in the store. */
  assembly: number;
  service: number;
  total: number;
}

export type Refusal =
  /** Nobody is there now. */
  | 'closed'
  /** More orders than it can cook or bring. */
  | 'full'
  /** The goods weigh more than it can carry. */
  | 'heavy'
  /** The place is out of reach, or the shop doesn't offer it at all. */
  | 'unreachable';

export interface DeliveryTerms {
  /** When an order made now is there; `null` when none is taken. */
  next: Slot | null;
  refusal: Refusal | null;
  minOrder: number;
  price: DeliveryPrice;
  /** From the smallest order on; the price never rises. */
  steps: readonly PriceStep[];
  hasSurge: boolean;
  /** A later window that costs less. */
  cheaper: {next: Slot; price: DeliveryPrice; steps: readonly PriceStep[]} | null;
  /** Grams. Whoever carries more than a courier sends a van, which takes from there on. */
  weight: {courier: number; van: number | null};
  shift: Shift;
}

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const FIVE_MINUTES_MS = 5 * MINUTE_MS;

/** When people order at once: restaurants at lunch too, and everybody in the evening. */
const busyHours = ({vertical}: Retailer, weekday: number): readonly (readonly [string, string])[] => {
  const evening = ['18:00', '21:00'] as const;
  const isWorkday = weekday < 5;
  return vertical === 'restaurant' && isWorkday ? [['13:00', '14:00'], evening] : [evening];
};

/** The rush in which a moment lies; there is none behind closed doors. */
const rushAt = (retailer: Retailer, now: number) => {
  if (!isOpen(retailer.hours, now)) return undefined;
  const {date, weekday, time} = townTime(now);
  const rush = busyHours(retailer, weekday).find(([from, to]) => time >= from && time < to);
  return rush && {name: `${date} ${rush[0]}`, minutesLeft: minutesUntil(time, rush[1])};
};

const toMinutes = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3));
const minutesUntil = (time: string, later: string) => toMinutes(later) - toMinutes(time);

/** So many students live here that restaurants never get done with their orders. */
const HALLS = {address: 'Кленовая улица, 10', metres: 150};

export const areRestaurantsOverrun = (to: Point) => distance(houseAt(HALLS.address).point, to) < HALLS.metres;

const isOverrun = ({vertical}: Retailer, to: Point) => vertical === 'restaurant' && areRestaurantsOverrun(to);

/** Of the stores in a rush two in five raise their price, and one restaurant in ten takes no order until it is over. */
const SURGES = 0.4;
const FULL = 0.1;

const loadOf = (store: Store, retailer: Retailer, now: number) => {
  const rush = rushAt(retailer, now);
  const luck = rush && chance(`rush ${store.uuid} ${rush.name}`);
  if (luck === undefined) return {surge: 0, isFull: false, calmAt: now};
  return {
    // 50, 70 or 90 roubles.
    surge: luck < SURGES ? 5000 + Math.floor((luck / SURGES) * 3) * 2000 : 0,
    isFull: retailer.vertical === 'restaurant' && luck > 1 - FULL,
    calmAt: Math.floor(now / MINUTE_MS + rush!.minutesLeft) * MINUTE_MS,
  };
};

/** Heavier than two thirds of what a courier carries costs 50 roubles for every five kilograms begun. */
const overweightPrice = ({maxWeight}: Delivery, grams: number) =>
  Math.max(0, Math.ceil((grams - (maxWeight * 2) / 3) / 5000)) * 5000;

/** Per cent of the goods, and between which sums. */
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

/** Nobody brings what is collected, and at pickup points the work in the store is free: the app says so there. */
const pickupPriceOf = ({assembly = 0}: Retailer, {isPickupPoint}: Store) =>
  withTotal({delivery: 0, surge: 0, overweight: 0, assembly: isPickupPoint ? 0 : assembly, service: 0});

/** What the work in a store is called where it has a price. */
export const assemblyTitle = ({vertical}: Pick<Retailer, 'vertical'>): string =>
  vertical === 'restaurant' ? 'Упаковка' : 'Сборка';

/** Which step of a ladder a sum has reached. A cart that is too small is counted as the smallest order. */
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

/** Whoever has a van sends it with what a courier can't carry. */
const VAN_FROM = 40_000;
const VAN_TO = 200_000;

/**
 * The hours to choose from: two each, or as many as the way takes, from the opening on. What is left before the closing
 * is one more if it is an hour at least.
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

/** A courier sets out at once while the shop is open, and first thing after it opens. */
const nextCourier = ({hours, delivery}: Retailer, now: number): Slot => {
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

/** The first window in which the shop is open and nobody is in a hurry. */
const calmWindow = ({hours, delivery}: Retailer, calmAt: number): Slot => {
  const shift = shiftAt(hours, calmAt);
  const tonight = windowsIn(shift, delivery!).find(({startsAt}) => startsAt >= calmAt);
  return tonight ?? windowsIn(shiftAt(hours, shift.closesAt), delivery!)[0]!;
};

/**
 * When an order made now is ready to be taken: the next morning if not before the shop closes. A van brings those for
 * the pickup points in the morning.
 */
const nextPickup = ({hours, pickup}: Retailer, {isPickupPoint}: Store, now: number): Slot => {
  const work = (isPickupPoint ? 60 : (pickup?.minutes ?? 0)) * MINUTE_MS;
  const asked = isPickupPoint ? shiftAt(hours, now).closesAt : now;
  const done = Math.max(asked, shiftAt(hours, asked).opensAt) + work;
  // Nobody promises a minute.
  const ready = Math.ceil(done / FIVE_MINUTES_MS) * FIVE_MINUTES_MS;
  const {opensAt, closesAt} = shiftAt(hours, ready);
  const startsAt = opensAt <= ready ? ready : opensAt + work;
  return {kind: 'pickup', startsAt, endsAt: closesAt};
};

const pickupTerms = (store: Store, retailer: Retailer, now: number): DeliveryTerms => {
  const {pickup, hours} = retailer;
  return {
    next: pickup && nextPickup(retailer, store, now),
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

const NOTHING = {sum: 0, weight: 0};

/** Grams. What is as heavy as a courier's limit goes by van, if there is one. */
const weightLimits = ({maxWeight}: Delivery) => ({
  courier: maxWeight,
  van: maxWeight >= VAN_FROM ? VAN_TO : null,
});

const isTooHeavy = (delivery: Delivery, weight: number): boolean => {
  const {courier, van} = weightLimits(delivery);
  return van === null ? weight >= courier : weight > van;
};

/** A restaurant cooks only while it is open; a shop's order may wait for the morning. */
const refusalOf = (
  store: Store,
  retailer: Retailer,
  {to, now, cart = NOTHING}: TermsQuestion,
  isFull: boolean,
): Refusal | null => {
  const {vertical, hours, delivery} = retailer;
  if (!delivers(store, to)) return 'unreachable';
  if (vertical === 'restaurant' && !isOpen(hours, now)) return 'closed';
  if (isFull || isOverrun(retailer, to)) return 'full';
  return delivery && isTooHeavy(delivery, cart.weight) ? 'heavy' : null;
};

/**
 * What an order from a store costs now, and when it is there. Lists, the cart and the checkout all ask here, so that a
 * customer reads the same sum everywhere.
 */
export const termsOf = (store: Store, question: TermsQuestion): DeliveryTerms => {
  const {now, method, cart = NOTHING} = question;
  const retailer = findRetailer(store.retailerId)!;
  const {delivery, hours} = retailer;
  if (method === 'pickup') return pickupTerms(store, retailer, now);
  if (!delivery) return {...pickupTerms(store, retailer, now), next: null, refusal: 'unreachable'};
  const {surge, isFull, calmAt} = loadOf(store, retailer, now);
  const refusal = refusalOf(store, retailer, question, isFull);
  const usual = delivery.tiers;
  const steps = usual.map(({from, price}) => ({from, price: price + surge}));
  return {
    next: refusal ? null : nextCourier(retailer, now),
    refusal,
    minOrder: delivery.minOrder,
    price: deliveryPriceOf(retailer, delivery, steps, surge, cart),
    steps,
    hasSurge: surge > 0,
    cheaper:
      surge > 0 && !refusal && retailer.vertical !== 'restaurant'
        ? {
            next: calmWindow(retailer, calmAt),
            price: deliveryPriceOf(retailer, delivery, usual, 0, cart),
            steps: usual,
          }
        : null,
    weight: weightLimits(delivery),
    shift: shiftAt(hours, now),
  };
};
