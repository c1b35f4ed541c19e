import * as z from '@lmco/core-schema';
import type {FastifyRequest} from 'fastify';
import type {
  FullShippingRatesResponseSchema,
  ShippingRate,
  ShippingRateHttpResponseSchema,
} from '../../packages/checkout/fmodule-delivery-dates/src/server';
import type {CompareShippingRatesHttpSchema} from '../../packages/orders/fmodule-change-shipping-rate/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read, refuse} from '../errors';
import {seenRoubles} from '../seen-sum';
import {formatTownTime, townTime} from '../time';
import {createCarts} from '../world/carts';
import {ADDITIONAL_PAYMENT_ERRORS} from '../world/charges';
import {createCheckouts, goodsTotalsOf} from '../world/checkouts';
import {shiftAt} from '../world/opening-hours';
import {parseShipmentNumber} from '../world/orders';
import {openingText} from '../world/pickup-map';
import {createPlacedOrders, stageOf} from '../world/placed-orders';
import {findRetailer} from '../world/retailers';
import {createShelves} from '../world/shelves';
import type {Store} from '../world/shop-model';
import {createSlots, dayOf, type OfferedSlot} from '../world/slots';
import {findStore} from '../world/stores';

const dayAnswer = answerFor<typeof ShippingRateHttpResponseSchema>();
const comparisonAnswer = answerFor<typeof CompareShippingRatesHttpSchema>();
const fullAnswer = answerFor<typeof FullShippingRatesResponseSchema>();

const dayQuery = z.object({date: z.optional(z.string().check(z.regex(/^\d{4}-\d\d-\d\d$/)))});
const attributesSchema = z.object({attributeGroups: z.tuple([z.literal('delivery_window')])});
const windowSchema = z.object({id: z.number(), kind: z.string()});
const comparisonSchema = z.object({deliveryWindow: windowSchema});
const changeSchema = z.object({
  attributeGroups: z.object({deliveryWindow: windowSchema}),
  /** The delivery price that was shown with the time slot. */
  price: seenRoubles,
});
const fullQuery = z.object({with_options: z.optional(z.enum(['true', 'false']))});

/**
 * The delivery price in roubles, including the surcharges for peak times and heavy orders, as in the totals
 * of the checkout.
 */
const costOf = ({delivery, overweight}: OfferedSlot['price']) => (delivery + overweight) / 100;

const rateOf = ({window, price, isQuiet}: OfferedSlot): ShippingRate => ({
  deliveryWindow: window,
  totalValue: costOf(price) + price.assembly / 100,
  value: costOf(price),
  deliveryCost: costOf(price),
  assemblyCost: price.assembly / 100,
  isBoost: price.surge > 0,
  isDrop: isQuiet,
  isFree: costOf(price) === 0,
  isExpressDelivery: window.isExpressDelivery,
  deliveryForecastText: window.deliveryForecastText ?? null,
});

const CLOSING_SOON_MS = 60 * 60_000;

/** Opening hours of the store for a customer who picks up the order. */
const openingOf = (store: Store, now: number) => {
  const {hours} = findRetailer(store.retailerId)!;
  const {opensAt, closesAt} = shiftAt(hours, now);
  const next = shiftAt(hours, closesAt).opensAt;
  const isToday = opensAt <= now || townTime(opensAt).date === townTime(now).date;
  // Stores that are open around the clock never close soon.
  const isClosingSoon = opensAt <= now && closesAt - now < CLOSING_SOON_MS && next > closesAt;
  return {
    workHours: openingText(store, now),
    ...(isClosingSoon && {availabilityWarning: `Скоро закроется: в\u00a0${townTime(closesAt).time}`}),
    ...(isToday && {todayStartsAt: formatTownTime(opensAt), todayEndsAt: formatTownTime(closesAt)}),
    nextDayStartsAt: formatTownTime(isToday ? next : opensAt),
  };
};

const daysOf = (slots: readonly OfferedSlot[], now: number) => [
  ...new Set(slots.map(({window}) => dayOf(window, now))),
];

/**
 * A short list of time slots: the soonest one, the next cheaper one, the first one of the next day, and the
 * one that is already chosen.
 */
const shortListOf = (
  slots: readonly OfferedSlot[],
  chosenId: number | undefined,
  now: number,
): readonly OfferedSlot[] => {
  const [first] = slots;
  if (!first) return [];
  const cheaper = slots.find(({price}) => price.total < first.price.total);
  const nextDay = slots.find(({window}) => dayOf(window, now) > dayOf(first.window, now));
  return slots.filter(slot => slot.window.id === chosenId || [first, cheaper, nextDay].includes(slot));
};

/** Routes for the time slots of a cart or order, with their prices. */
export const routes: Routes = (app, context) => {
  const carts = context.store(createCarts);
  const checkouts = context.store(createCheckouts);
  const placed = context.store(createPlacedOrders);
  const shelves = context.store(createShelves);
  const slots = context.store(createSlots);

  const slotsFor = (request: FastifyRequest) => {
    const {number, storeId} = parseShipmentNumber((request.params as {number: string}).number);
    const cart = carts.current.find({number}, context.guestOrCustomer(request)?.id);
    const store = findStore(storeId);
    if (!cart || !store) throw notFound('Заказ не нашёлся');
    const chosenId = checkouts.current.of(cart).windows.get(storeId);
    const isCollected = cart.stores.get(storeId) === 'PICKUP';
    return {
      offered: slots.current.ofCart(cart, store),
      chosenId,
      pickupStore: isCollected ? store : undefined,
    };
  };

  const showDay = (request: FastifyRequest, offered: readonly OfferedSlot[]) => {
    const now = context.now();
    const days = daysOf(offered, now);
    const {date = days[0]} = read(dayQuery, request.query);
    return dayAnswer({
      shippingRates: offered.filter(({window}) => dayOf(window, now) === date).map(rateOf),
      meta: {availableDays: days},
    });
  };

  /** Finds a placed order whose time slot can still change. It can't once collecting has started. */
  const findPlaced = (request: FastifyRequest) => {
    const {id} = context.customer(request);
    const found = placed.current.findShipment((request.params as {number: string}).number, id);
    const store = found && findStore(found.shipment.storeId);
    if (!found || !store) throw notFound('Заказ не нашёлся');
    if (stageOf(found.shipment, context.now()) !== 'ready') {
      const humanMessage =
        found.shipment.canceledAt === null
          ? 'Заказ уже начали собирать, время не\u00a0изменить'
          : 'Этот заказ уже отменён';
      throw refuse({status: 422, type: 'impossible', humanMessage});
    }
    return {...found, store};
  };

  app.post('/post-ordering/shipments/:number/shipping_rate/availability', async request => {
    read(attributesSchema, request.body);
    findPlaced(request);
    return {};
  });

  const offeredTo = ({order, shipment, store}: ReturnType<typeof findPlaced>) =>
    slots.current.of(store, {
      to: order.address,
      method: shipment.kind === 'PICKUP' ? 'pickup' : 'by_courier',
      cart: goodsTotalsOf(shipment.lines, shelves.current),
    });

  app.get('/post-ordering/shipments/:number/shipping_rates', async request =>
    showDay(request, offeredTo(findPlaced(request))),
  );

  /** Finds the new time slot, which other customers may have taken since it was shown. */
  const findNewSlot = (placedShipment: ReturnType<typeof findPlaced>, id: number): OfferedSlot => {
    const slot = offeredTo(placedShipment).find(({window}) => window.id === id);
    if (slot) return slot;
    const humanMessage = 'Это время уже заняли. Выберите другое';
    throw refuse({status: 422, type: 'validation', humanMessage, field: 'delivery_window'});
  };

  app.post('/post-ordering/shipments/:number/shipping_rate/comparison', async request => {
    const {deliveryWindow} = read(comparisonSchema, request.body);
    const found = findPlaced(request);
    const oldPrice = found.shipment.costs.delivery / 100;
    const newPrice = costOf(findNewSlot(found, deliveryWindow.id).price);
    return comparisonAnswer({diff: newPrice - oldPrice, oldPrice, newPrice});
  });

  app.post('/post-ordering/shipments/:number/shipping_rate', async request => {
    const {attributeGroups, price} = read(changeSchema, request.body);
    const found = findPlaced(request);
    const slot = findNewSlot(found, attributeGroups.deliveryWindow.id);
    const paymentFailure = placed.current.changeTimeSlot(found.order, found.shipment, slot, price);
    // The app then requests a comparison, which returns the new price.
    if (paymentFailure === 'dearer')
      throw refuse({
        status: 422,
        type: 'price_changed',
        humanMessage: 'Доставка в\u00a0это время подорожала',
      });
    if (paymentFailure) {
      const humanMessage = `${ADDITIONAL_PAYMENT_ERRORS[paymentFailure]}. Выберите время без\u00a0доплаты`;
      throw refuse({status: 422, type: 'payment', humanMessage});
    }
    return {};
  });

  app.get('/shipments/:number/shipping_rates', async request => showDay(request, slotsFor(request).offered));

  app.get('/shipments/:number/shipping_rates/full', async request => {
    const {offered, chosenId, pickupStore} = slotsFor(request);
    const isShort = read(fullQuery, request.query).with_options === 'true';
    const now = context.now();
    return fullAnswer({
      shippingRates: (isShort ? shortListOf(offered, chosenId, now) : offered).map(rateOf),
      meta: {
        availableDays: daysOf(offered, now),
        pharmPickupInfo: pickupStore && {
          pickupInstructions: `${request.protocol}://${request.host}/site/pickup/${pickupStore.id}`,
          ...openingOf(pickupStore, now),
        },
      },
    });
  });
};
