/*
 * Converts a store and its retailer into the answer that describes them in lists, with delivery
 * terms, opening hours and texts in Russian. The terms come from `termsOf`, and the same `now` is
 * used for them, for the schedule and for the names of days, so that the parts of an answer refer
 * to one moment. Prices arrive in kopecks and are divided by 100 on the way out. Label ids are
 * derived from the codes, so store lists can match a label by either.
 */
import type {StoreDTO} from '../../packages/shops/smodule-stores/src/server';
import {uuidOf} from '../ids';
import {formatTownTime, townTime} from '../time';
import type {Slot, StoreMethod} from './delivery-terms';
import {termsOf} from './delivery-terms';
import type {Shift} from './opening-hours';
import {spendPercentOf} from './order-bonuses';
import {mainCategoriesIn} from './restaurant-menus';
import {appearanceOf, findRetailer} from './retailers';
import type {Retailer, Store} from './shop-model';
import {distance, type Point, town} from './town';

interface StoreQuery {
  near: Point;
  now: number;
  /** Base URL of the local service, for pictures. */
  service: string;
  method: StoreMethod;
}

type NextDelivery = NonNullable<StoreDTO['nextDelivery']>;

const MINUTE_MS = 60_000;
const DAY_MS = 24 * 60 * MINUTE_MS;
/**
 * In the genitive, as needed after the number of the day.
 */
const MONTHS = 'января февраля марта апреля мая июня июля августа сентября октября ноября декабря'.split(' ');

/** Returns "сегодня", "завтра", "послезавтра" or the date. */
const formatDay = (time: number, now: number) => {
  const {date} = townTime(time);
  // Calendar days in the town are compared, not elapsed time: at 23:30, a slot that starts 40
  // minutes later is already "завтра".
  const days = [0, 1, 2].map(later => townTime(now + later * DAY_MS).date);
  // For other days `indexOf` returns -1, the lookup gives `undefined`, and the date is used
  // instead: "2026-01-09" becomes "9 января".
  return (
    ['сегодня', 'завтра', 'послезавтра'][days.indexOf(date)] ??
    `${Number(date.slice(8))} ${MONTHS[Number(date.slice(5, 7)) - 1]}`
  );
};

const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

const describe = (startsAt: number, endsAt: number, now: number) => {
  const {time} = townTime(startsAt);
  const day = formatDay(startsAt, now);
  return {
    startsAt: formatTownTime(startsAt),
    endsAt: formatTownTime(endsAt),
    summary: `${capitalize(day)} с\u00a0${time}`,
    summaryV2: `${day} с ${time}`,
  };
};

/**
 * The price must already be in roubles. The estimate in minutes is added only if the slot has one,
 * because spreading `undefined` adds no fields.
 */
const describeSlot = (
  {id}: Store,
  {kind, startsAt, endsAt, minutes}: Slot,
  price: number,
  now: number,
): NextDelivery => ({
  id,
  kind,
  price,
  ...describe(startsAt, endsAt, now),
  ...(minutes && {estimateMinutesMin: minutes[0], estimateMinutesMax: minutes[1]}),
});

export const verticalOf = ({vertical}: Retailer): StoreDTO['vertical'] =>
  vertical === 'zoo' ? 'grocery' : vertical;

/** Returns the id that stores and filters use for a label. */
export const storeLabelUuid = (code: string) => uuidOf(`store label ${code}`);

/** Returns the labels of a retailer. Those with express delivery also get the label "Быстро". */
export const labelsOf = ({labels, delivery, vertical}: Retailer): readonly string[] =>
  delivery?.express && vertical !== 'restaurant' ? [...new Set(['express', ...labels])] : labels;

/** Returns when a closed store opens or an open one closes. */
export const scheduleOf = ({opensAt, closesAt}: Shift, now: number) =>
  opensAt > now
    ? {openingAt: formatTownTime(opensAt), closingAt: formatTownTime(closesAt)}
    : {closingAt: formatTownTime(closesAt), minutesTillClosingSoon: 60};

/** Returns a store in the format of lists, as seen from an address. Sums are in roubles. */
export const storeAnswerOf = (store: Store, {near, now, service, method}: StoreQuery): StoreDTO => {
  // The store's retailer must exist, as there is no fallback.
  const retailer = findRetailer(store.retailerId)!;
  const {delivery, pickup} = retailer;
  const terms = termsOf(store, {to: near, now, method});
  const {opensAt, closesAt} = terms.shift;
  // If there is no next slot, `next` stays empty, and the fields below that depend on it become
  // `null` or `false`.
  const next = terms.next && describeSlot(store, terms.next, terms.price.delivery / 100, now);
  const isOnDemand = next?.kind === 'on_demand';
  // The first step must have the highest delivery price and the last one the lowest, and there
  // must be at least one step. An on-demand slot requires a retailer with delivery, because the
  // forecast text reads its minutes, as in "25–35 мин". `closest` compares the exact distance,
  // while `distance` is rounded down: 499.7 metres is given as 499 and counts as closest.
  return {
    id: store.id,
    uuid: store.uuid,
    name: retailer.name,
    retailer: {
      id: retailer.id,
      name: retailer.name,
      slug: retailer.slug,
      available: true,
      environment: '',
      appearance: appearanceOf(retailer, service),
      hasPickupPoint: retailer.atPickupPoints,
    },
    vertical: verticalOf(retailer),
    cityId: town.cityId,
    location: {
      fullAddress: store.address,
      city: store.house.city,
      lat: store.house.point.lat,
      lon: store.house.point.lon,
    },
    nextDelivery: next,
    deliveryConditions: {
      minDeliveryPrice: terms.steps.at(-1)!.price / 100,
      maxDeliveryPrice: terms.steps[0]!.price / 100,
      surge: terms.hasSurge,
      isDisabledBySurge: terms.refusal === 'full',
    },
    schedule: scheduleOf(terms.shift, now),
    defaultShippingMethod: delivery && method !== 'pickup' ? 'by_courier' : 'pickup',
    availableForPickup: pickup !== null,
    pickupStartsAt: townTime(opensAt).time,
    pickupEndsAt: townTime(closesAt).time,
    onDemand: isOnDemand,
    expressDelivery: delivery?.express ?? false,
    deliveryForecastText: isOnDemand ? `${delivery!.minutes.join('–')} мин` : null,
    estimateMinutesMin: next?.estimateMinutesMin ?? null,
    estimateMinutesMax: next?.estimateMinutesMax ?? null,
    estimateSource: isOnDemand ? 'forecast' : null,
    minimumOrderAmount: (delivery?.minOrder ?? 0) / 100,
    minimumOrderAmountPickup: (pickup?.minOrder ?? 0) / 100,
    minFirstOrderAmountPickup: (pickup?.minOrder ?? 0) / 100,
    distance: Math.floor(distance(store.house.point, near)),
    closest: distance(store.house.point, near) < 500,
    catalogueDepth: mainCategoriesIn(retailer).length > 0 ? 2 : 1,
    labelUuids: labelsOf(retailer).map(storeLabelUuid),
    promoShield: null,
    pickupPoint: store.isPickupPoint,
    pharmacyLegalInfo: retailer.vertical === 'pharm' ? describeLicence(retailer) : null,
    hasOlvaBnplAvailable: retailer.vertical !== 'restaurant',
    hasTinkoffDolyameAvailable: false,
    maxOlvaloyaltySpendPercent: `${spendPercentOf(retailer)}%`,
    rating: retailer.rating,
  };
};

/**
 * Leaves out a missing licence together with its comma. It can be declared after `storeAnswerOf`
 * because it is read only when that function runs.
 */
const describeLicence = ({company: {name, ogrn, licence}}: Retailer) =>
  [name, `ОГРН ${ogrn}`, licence].filter(Boolean).join(', ');
