import type {ReviewIssue} from '../../packages/orders/fmodule-order-rate/src/server';
import type {ServiceContext} from '../context';
import {uuidOf} from '../ids';
import {type PlacedShipment, stageOf} from './placed-order';

const MINUTE_MS = 60_000;
const DAY_MS = 24 * 60 * MINUTE_MS;
/** How long an order can be rated. */
const RATEABLE_MS = 30 * DAY_MS;
/** How long the app asks for a rating after delivery. */
const RATING_REQUEST_MS = DAY_MS / 2;
/** How long the card says thanks after a rating. */
const THANKS_SHOWN_MS = 10 * MINUTE_MS;

export interface PartRate {
  rate: number;
  issueIds: readonly number[];
  comment?: string | null | undefined;
}

export interface Rating {
  id: string;
  ratedAt: number;
  assembly: PartRate | null;
  shipping: PartRate | null;
  comment: string | null;
  /** Whether the customer wants a call. */
  callMe: boolean;
}

const restaurantIssueTexts = [
  ['Забыли блюдо', 'Остыло', 'Невкусно', 'Пролилось', 'Маленькая порция'],
  ['Очень вкусно', 'Приехало тёплым', 'Аккуратно упаковали'],
] as const;

const issueTexts = {
  assembly: [
    ['Забыли товар', 'Неудачная замена', 'Помяли упаковку', 'Несвежие продукты', 'Не\u00a0тот товар'],
    ['Всё свежее', 'Хорошие замены', 'Аккуратно сложили'],
  ],
  shipping: [
    ['Опоздали', 'Курьер был невежлив', 'Не\u00a0донесли до\u00a0двери'],
    ['Быстро привезли', 'Вежливый курьер', 'Бережно донесли'],
  ],
} as const;

/** The reasons to choose from for ratings up to 3, 4 and 5. Those for 4 are the same as for lower ones. */
const RATING_GROUPS = [
  [3, 0],
  [4, 0],
  [5, 1],
] as const;

const listIssues = (
  kind: ReviewIssue['kind'],
  issuesByMood: readonly (readonly string[])[],
  firstId: number,
) =>
  RATING_GROUPS.flatMap(([maxRate, textsIndex]) =>
    issuesByMood[textsIndex]!.map(description => ({kind, maxRate, description})),
  ).map((issue, index): ReviewIssue => ({id: firstId + index, ...issue}));

const issues = {
  shop: listIssues('assembly', issueTexts.assembly, 101),
  restaurant: listIssues('assembly', restaurantIssueTexts, 201),
  delivery: listIssues('shipping', issueTexts.shipping, 301),
};

/** Returns the reasons to choose from, for each rating. */
export const issuesOf = (isRestaurant: boolean): ReviewIssue[] => [
  ...issues[isRestaurant ? 'restaurant' : 'shop'],
  ...issues.delivery,
];

/** The customers' ratings of delivered orders. */
export const createOrderRatings = ({now}: ServiceContext) => {
  const ratings = new Map<string, Rating>();
  const msSinceDelivery = ({stepTimes}: PlacedShipment) => now() - stepTimes.shippedAt;
  const isDelivered = (shipment: PlacedShipment) => stageOf(shipment, now()) === 'shipped';

  const isRateable = (shipment: PlacedShipment) =>
    isDelivered(shipment) && msSinceDelivery(shipment) < RATEABLE_MS;
  return {
    of: ({number}: PlacedShipment): Rating | undefined => ratings.get(number),
    /** Whether the customer can still rate the shipment, or change the rating. */
    isRateable,
    canBeRatedFirst: (shipment: PlacedShipment) => isRateable(shipment) && !ratings.has(shipment.number),
    /** Whether the shipment has a card among the active orders. */
    hasRatingCard(shipment: PlacedShipment) {
      if (!isDelivered(shipment) || msSinceDelivery(shipment) >= RATING_REQUEST_MS) return false;
      const rating = ratings.get(shipment.number);
      return !rating || now() - rating.ratedAt < THANKS_SHOWN_MS;
    },
    /** Stores the rating of a shipment. A repeated request replaces it. */
    rate({number}: PlacedShipment, ratingFields: Omit<Rating, 'id' | 'ratedAt'>): Rating {
      const rating = {...ratingFields, id: uuidOf(`rating ${number}`), ratedAt: now()};
      ratings.set(number, rating);
      return rating;
    },
  };
};
