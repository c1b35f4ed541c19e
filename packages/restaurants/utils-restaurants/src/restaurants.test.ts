import {expect, it} from 'vitest';
import {
  getRatingViewData,
  getReviewsLabel,
  makeRestaurantsRatingStateFromResponse,
  mapRestaurantRating,
} from './rating';
import {isPausedRestaurant, mapRestaurantDTO} from './records';
import type {RestaurantDTO, WorkScheduleDTO} from './server';
import {mapRestaurantSchedule, mapWorkSchedules} from './work-schedules';

const dto: RestaurantDTO = {
  id: 901,
  name: 'Тётушка Лапша',
  retailer: {id: 9, name: 'Тётушка Лапша', slug: 'lapsha', available: true},
  vertical: 'restaurant',
  nextDelivery: null,
  pickupStartsAt: '10:00',
  pickupEndsAt: '23:30',
  maxOlvaloyaltySpendPercent: null,
};

it('converts the server’s data', () => {
  const record = mapRestaurantDTO({...dto, availableForPickup: false});
  expect(record).toMatchObject({
    id: '901',
    serverId: 901,
    retailerId: '9',
    pickupWindow: null,
    estimateMinutesMin: 0,
    nextDelivery: null,
    maxOlvaloyaltySpendPercent: undefined,
    workSchedules: undefined,
  });
  expect(isPausedRestaurant(record)).toBe(true);
  const schedule = {openingAt: '2026-12-24T10:00:00+03:00', closingAt: 'скоро', minutesTillClosingSoon: 60};
  const open = mapRestaurantDTO({...dto, availableForPickup: true, schedule});
  expect(open.pickupWindow).toBe('10:00–23:30');
  expect(open.schedule).toEqual({...schedule, closingAt: undefined});
});

const day = (weekDay: string, from: string, to: string, dayOff = false): WorkScheduleDTO => ({
  weekDay,
  startsAt: `2026-12-24T${from}`,
  endsAt: `2026-12-24T${to}`,
  dayOff,
});

it('reads the hours in the restaurant’s local time', () => {
  expect(
    mapWorkSchedules([
      day('Понедельник', '09:00:00+05:00', '18:00:00+05:00'),
      day('Понедельник', '10:00:00Z', '22:30:00Z'),
      day('Вторник', '10:00:00+03:00', 'никогда'),
      day('Воскресенье', '10:00:00+03:00', '22:00:00+03:00', true),
    ]),
  ).toEqual({monday: '10:00–22:30'});
  expect(mapWorkSchedules(undefined)).toBeUndefined();
});

const week = (...hours: readonly (string | undefined)[]) => {
  const [monday, tuesday, wednesday, thursday, friday, saturday, sunday] = hours;
  return {
    mondaySchedule: monday,
    tuesdaySchedule: tuesday,
    wednesdaySchedule: wednesday,
    thursdaySchedule: thursday,
    fridaySchedule: friday,
    saturdaySchedule: saturday,
    sundaySchedule: sunday,
  };
};

it.each([
  ['working days and the weekend', true, week('9', '9', '9', '9', '9', '11', '11'), 'Пн–пт 9, Сб–вс 11'],
  [
    'days with the same hours that aren’t consecutive',
    true,
    week('9', '9', '9', '8', '9', '8', '7'),
    'Пн–ср 9, Чт 8, Пт 9, Сб 8, Вс 7',
  ],
  [
    'full names if no days are grouped',
    true,
    week('1', '2', '3', '4', '5', '6', undefined),
    'Понедельник 1, Вторник 2, Среда 3, Четверг 4, Пятница 5, Суббота 6, Воскресенье -',
  ],
  [
    'full names if there is room',
    false,
    week('9', '9', '9', '9', '9', '9', '9'),
    'Понедельник–воскресенье 9',
  ],
])('groups consecutive days with the same hours: %s', (_, isShortened, hours, expected) => {
  const lines = mapRestaurantSchedule(hours, isShortened);
  expect(lines.map(({days, time = '-'}) => `${days} ${time}`).join(', ')).toBe(expected);
});

it('says how many customers have rated it', () => {
  expect([1, 2, 5, 11, 21, 111, 1001].map(getReviewsLabel)).toEqual([
    'оценка',
    'оценки',
    'оценок',
    'оценок',
    'оценка',
    'оценок',
    'оценка',
  ]);
  const show = (rating: Parameters<typeof mapRestaurantRating>[0]) => {
    const {ratingLabel, reviewLabel, doubleGISLabel} = getRatingViewData(mapRestaurantRating(rating));
    return `${ratingLabel} ${reviewLabel}${doubleGISLabel}`.trim();
  };
  expect(show({innerRating: {score: 4, reviewCount: 4021}, doubleGisRating: {score: 3}})).toBe(
    '4,0 999+ оценок',
  );
  expect(show({doubleGisRating: {score: 4.75}})).toBe('4,8  (2GIS)');
  expect(show({})).toBe('Мало отзывов');
  expect(show({innerRating: {score: 0, reviewCount: 0}, doubleGisRating: {score: 0}})).toBe('Мало отзывов');
});

it('returns the ratings by restaurant ID', () => {
  expect(makeRestaurantsRatingStateFromResponse([])).toBeNull();
  expect(
    makeRestaurantsRatingStateFromResponse([
      {id: 1, innerRating: {score: 4.2, reviewCount: 3}},
      {id: 2, doubleGisRating: {score: 0}},
      {id: 1, doubleGisRating: {score: 4.1}},
    ]),
  ).toEqual({1: {inner: null, doubleGis: {score: 4.1}}, 2: {inner: null, doubleGis: null}});
});
