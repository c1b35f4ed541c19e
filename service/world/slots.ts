import type {DeliveryWindowDTO} from '../../packages/cart/smodule-current-order/src/order/delivery-window';
import type {ServiceContext} from '../context';
import {townStamp, townTime} from '../time';
import type {Cart} from './carts';
import {chance} from './chance';
import {goodsOf, linesOf, methodOf} from './checkouts';
import {type DeliveryPrice, type Slot, type TermsQuestion, termsOf, windowsIn} from './delivery-terms';
import {shiftAt} from './hours';
import {findRetailer} from './retailers';
import {createShelves} from './shelves';
import type {Delivery, Store} from './shop-model';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const DAY_MS = 24 * HOUR_MS;

/** A courier who sets out at once. */
export const ON_DEMAND_ID = -1;

/** Today and so many days more. */
const DAYS_AHEAD = 3;

/** So many orders of one window a store can bring. */
const ROOM = 20;

export interface OfferedSlot {
  window: DeliveryWindowDTO;
  price: DeliveryPrice;
  /** It costs less than the hours around it. */
  isQuiet: boolean;
}

/** What is to be brought, and where to. */
export type Wanted = Omit<TermsQuestion, 'now'>;

/** What is collected is named by the day's end: the hour from which it is ready moves on with the clock. */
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
    startsAt: townStamp(startsAt),
    endsAt: townStamp(endsAt),
    isExpressDelivery: kind === 'on_demand',
    estimateSource: minutes ? 'forecast' : 'schedule',
    estimateMinutesMin: from!,
    estimateMinutesMax: to!,
    availableForTinkoffDolyame: true,
    availableForOlvaBnpl: true,
    deliveryForecastText: forecastOf(slot),
  };
};

/** On workdays few are at home: then the way costs as much as that of the next larger order. */
const isQuietHour = (startsAt: number) => {
  const {weekday, time} = townTime(startsAt);
  return weekday < 5 && time >= '11:00' && time < '16:00';
};

/** The hours at which a store brings an order, or has it ready, with the room that is left in them. */
export const createSlots = (context: ServiceContext) => {
  const shelves = context.store(createShelves);
  const taken = new Map<string, number>();

  const nameOf = (store: Store, id: number) => `${store.id} ${id}`;

  /** Others order too: the nearer a window, the more of them, and popular ones are full hours before they begin. */
  const othersIn = (store: Store, {startsAt}: Slot, isFirst: boolean, now: number) => {
    const wanted = 0.2 + chance(`window ${store.uuid} ${startsAt}`) * (isFirst ? 0.7 : 0.95);
    const nearness = 1 - Math.min(1, Math.max(0, startsAt - now) / (2 * DAY_MS));
    return Math.floor(ROOM * wanted * nearness);
  };

  const plannedBy = (
    store: Store,
    delivery: Delivery,
    wanted: Wanted,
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
        const others = othersIn(store, slot, isFirst, now);
        const isFull = others + (taken.get(nameOf(store, idOf(slot))) ?? 0) >= ROOM;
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

  /** Each day's goods are ready from an hour on, and wait until the store closes. */
  const collectedAt = (store: Store, wanted: Wanted, now: number): readonly OfferedSlot[] => {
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

  /** The soonest first. It is the same one, for the same price, as lists and the cart tell. */
  const of = (store: Store, wanted: Wanted): readonly OfferedSlot[] => {
    const now = context.now();
    if (wanted.method === 'pickup') return collectedAt(store, wanted, now);
    const {delivery} = findRetailer(store.retailerId)!;
    const {next, price} = termsOf(store, {...wanted, now});
    if (!next || !delivery) return [];
    const first = next.kind === 'on_demand' ? [{window: windowOf(next, now), price, isQuiet: false}] : [];
    const planned = () => plannedBy(store, delivery, wanted, now);
    // Who comes that soon has no hours to choose from.
    if (delivery.express) return first.length > 0 ? first : planned().slice(0, 1);
    return [...first, ...planned()];
  };

  const ofCart = (cart: Cart, store: Store): readonly OfferedSlot[] =>
    of(store, {
      to: cart.address ?? store.house.point,
      method: methodOf(cart, store.id),
      cart: goodsOf(linesOf(cart, store.id), shelves.current),
    });

  return {
    of,
    ofCart,
    /** Nothing for a window that has begun, or has no room any more. */
    find: (cart: Cart, store: Store, windowId: number): OfferedSlot | undefined =>
      ofCart(cart, store).find(({window}) => window.id === windowId),
    soonest: (cart: Cart, store: Store): OfferedSlot | undefined => ofCart(cart, store)[0],
    /** An order is placed for this window. */
    take(store: Store, {id}: Pick<DeliveryWindowDTO, 'id'>) {
      if (id !== ON_DEMAND_ID) taken.set(nameOf(store, id), (taken.get(nameOf(store, id)) ?? 0) + 1);
    },
    /** It is cancelled, or moved to another one. */
    free(store: Store, {id}: Pick<DeliveryWindowDTO, 'id'>) {
      const name = nameOf(store, id);
      taken.set(name, Math.max(0, (taken.get(name) ?? 0) - 1));
    },
  };
};

/** The day under which customers look for a window, by the town's calendar: a courier who sets out at once comes today. */
export const dayOf = ({kind, startsAt}: Pick<DeliveryWindowDTO, 'kind' | 'startsAt'>, now: number): string =>
  kind === 'on_demand' ? townTime(now).date : startsAt.slice(0, 10);
