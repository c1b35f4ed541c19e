import type {DeliveryWindowDTO} from '../../packages/cart/smodule-current-order/src/order/delivery-window';
import type {ServiceContext} from '../context';
import {formatTownTime, townTime} from '../time';
import type {Cart} from './carts';
import {goodsTotalsOf, linesOf, methodOf} from './checkouts';
import {type DeliveryPrice, type DeliveryQuery, type Slot, termsOf, windowsIn} from './delivery-terms';
import {shiftAt} from './opening-hours';
import {findRetailer} from './retailers';
import {seededRandom} from './seeded-random';
import {createShelves} from './shelves';
import type {Delivery, Store} from './shop-model';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const DAY_MS = 24 * HOUR_MS;

/** Id of the immediate delivery. */
export const ON_DEMAND_ID = -1;

/** The number of days after today with time slots. */
const DAYS_AHEAD = 3;

/** The maximum number of orders for one time slot of a store. */
const MAX_ORDERS_PER_SLOT = 20;

export interface OfferedSlot {
  window: DeliveryWindowDTO;
  price: DeliveryPrice;
  /** Whether it is cheaper than the time slots around it. */
  isQuiet: boolean;
}

/** The goods and where they are delivered to. */
export type SlotQuery = Omit<DeliveryQuery, 'now'>;

/** A pickup slot gets its id from the end of the day, because its start moves with the current time. */
const idOf = ({kind, startsAt, endsAt}: Slot) =>
  kind === 'on_demand' ? ON_DEMAND_ID : Math.floor((kind === 'pickup' ? endsAt : startsAt) / MINUTE_MS);

const forecastOf = ({kind, startsAt, minutes}: Slot) => {
  if (kind === 'pickup') return `с\u00a0${townTime(startsAt).time}`;
  return minutes ? `${minutes[0]}–${minutes[1]}\u00a0мин` : null;
};

export const windowOf = (slot: Slot, now: number): DeliveryWindowDTO => {
  const {kind, startsAt, endsAt, minutes} = slot;
  const [from, to] =
    minutes ?? [startsAt, endsAt].map(time => Math.max(0, Math.round((time - now) / MINUTE_MS)));
  return {
    id: idOf(slot),
    kind,
    startsAt: formatTownTime(startsAt),
    endsAt: formatTownTime(endsAt),
    isExpressDelivery: kind === 'on_demand',
    estimateSource: minutes ? 'forecast' : 'schedule',
    estimateMinutesMin: from!,
    estimateMinutesMax: to!,
    availableForTinkoffDolyame: true,
    availableForOlvaBnpl: true,
    deliveryForecastText: forecastOf(slot),
  };
};

/**
 * Few customers are at home during working hours, so delivery is cheaper then: it costs as much as for the
 * next larger order.
 */
const isQuietHour = (startsAt: number) => {
  const {weekday, time} = townTime(startsAt);
  return weekday < 5 && time >= '11:00' && time < '16:00';
};

/** The time slots for delivery and pickup, and how many orders they can still take. */
export const createSlots = (context: ServiceContext) => {
  const shelves = context.store(createShelves);
  const taken = new Map<string, number>();

  const nameOf = (store: Store, id: number) => `${store.id} ${id}`;

  /**
   * Simulates orders of other customers. Time slots fill up as they come closer, and popular ones are full
   * hours before they start.
   */
  const simulatedOrdersIn = (store: Store, {startsAt}: Slot, isFirst: boolean, now: number) => {
    const wanted = 0.2 + seededRandom(`window ${store.uuid} ${startsAt}`) * (isFirst ? 0.7 : 0.95);
    const nearness = 1 - Math.min(1, Math.max(0, startsAt - now) / (2 * DAY_MS));
    return Math.floor(MAX_ORDERS_PER_SLOT * wanted * nearness);
  };

  const scheduledSlotsOf = (
    store: Store,
    delivery: Delivery,
    wanted: SlotQuery,
    now: number,
  ): readonly OfferedSlot[] => {
    const {hours} = findRetailer(store.retailerId)!;
    const lastDay = townTime(now + DAYS_AHEAD * DAY_MS).date;
    const slots: OfferedSlot[] = [];
    for (
      let shift = shiftAt(hours, now);
      townTime(shift.opensAt).date <= lastDay;
      shift = shiftAt(hours, shift.closesAt)
    ) {
      for (const [index, slot] of windowsIn(shift, delivery).entries()) {
        const isFirst = index === 0;
        const others = simulatedOrdersIn(store, slot, isFirst, now);
        const isFull = others + (taken.get(nameOf(store, idOf(slot))) ?? 0) >= MAX_ORDERS_PER_SLOT;
        if (slot.startsAt <= now || isFull || townTime(slot.startsAt).date > lastDay) continue;
        const {price, steps} = termsOf(store, {...wanted, now: slot.startsAt});
        const lower =
          !isFirst && isQuietHour(slot.startsAt) && steps.find(step => step.price < price.delivery);
        const delivery = lower ? lower.price : price.delivery;
        slots.push({
          window: windowOf(slot, now),
          price: {...price, delivery, total: price.total - price.delivery + delivery},
          isQuiet: Boolean(lower),
        });
      }
    }
    return slots;
  };

  /** Returns one pickup slot for each day, from the time when the order is ready until the store closes. */
  const pickupSlotsOf = (store: Store, wanted: SlotQuery, now: number): readonly OfferedSlot[] => {
    const {vertical} = findRetailer(store.retailerId)!;
    const slots: OfferedSlot[] = [];
    const lastDay = townTime(now + DAYS_AHEAD * DAY_MS).date;
    let {next, price} = termsOf(store, {...wanted, now});
    while (next && townTime(next.startsAt).date <= lastDay) {
      slots.push({window: windowOf(next, now), price, isQuiet: false});
      if (vertical === 'restaurant') break;
      ({next, price} = termsOf(store, {...wanted, now: next.endsAt}));
    }
    return slots;
  };

  /**
   * Returns the time slots, the soonest first. It has the same time and price as in lists and in the cart.
   */
  const of = (store: Store, wanted: SlotQuery): readonly OfferedSlot[] => {
    const now = context.now();
    if (wanted.method === 'pickup') return pickupSlotsOf(store, wanted, now);
    const {delivery} = findRetailer(store.retailerId)!;
    const {next, price} = termsOf(store, {...wanted, now});
    if (!next || !delivery) return [];
    const first = next.kind === 'on_demand' ? [{window: windowOf(next, now), price, isQuiet: false}] : [];
    const scheduledSlots = () => scheduledSlotsOf(store, delivery, wanted, now);
    // Express delivery is so fast that it has no other time slots.
    if (delivery.express) return first.length > 0 ? first : scheduledSlots().slice(0, 1);
    return [...first, ...scheduledSlots()];
  };

  const ofCart = (cart: Cart, store: Store): readonly OfferedSlot[] =>
    of(store, {
      to: cart.address ?? store.house.point,
      method: methodOf(cart, store.id),
      cart: goodsTotalsOf(linesOf(cart, store.id), shelves.current),
    });

  return {
    of,
    ofCart,
    /** Returns `undefined` if the time slot has started or is fully booked. */
    find: (cart: Cart, store: Store, windowId: number): OfferedSlot | undefined =>
      ofCart(cart, store).find(({window}) => window.id === windowId),
    soonest: (cart: Cart, store: Store): OfferedSlot | undefined => ofCart(cart, store)[0],
    /** Reserves a place in the time slot for an order. */
    reserveSlot(store: Store, {id}: Pick<DeliveryWindowDTO, 'id'>) {
      if (id !== ON_DEMAND_ID) taken.set(nameOf(store, id), (taken.get(nameOf(store, id)) ?? 0) + 1);
    },
    /** Releases the place of an order that was cancelled or moved. */
    releaseSlot(store: Store, {id}: Pick<DeliveryWindowDTO, 'id'>) {
      const name = nameOf(store, id);
      taken.set(name, Math.max(0, (taken.get(name) ?? 0) - 1));
    },
  };
};

/**
 * Returns the day that a time slot is listed under, in the town's time zone. Immediate delivery is listed
 * under today.
 */
export const dayOf = ({kind, startsAt}: Pick<DeliveryWindowDTO, 'kind' | 'startsAt'>, now: number): string =>
  kind === 'on_demand' ? townTime(now).date : startsAt.slice(0, 10);
