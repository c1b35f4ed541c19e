/*
 * Builds the answer that the app gets for one restaurant. The common store answer comes first, and
 * the restaurant's own fields are laid over it. The largest discount is worked out once and feeds
 * both the badges and the shield, so the two agree. The checks for discounts and free delivery are
 * exported, and the list filters use them too, so a filter matches the badges.
 */
import type {RestaurantDTO} from '../../packages/restaurants/utils-restaurants/src/server';
import {formatTownTime, timestampOf, townTime} from '../time';
import type {Offer} from './assortment';
import {findRetailer} from './retailers';
import type {Shelves} from './shelves';
import type {Retailer, Store} from './shop-model';
import {storeAnswerOf} from './store-answers';
import type {Point} from './town';

export interface RestaurantQuery {
  near: Point;
  now: number;
  /** Base URL of the local service. */
  service: string;
  shelves: Shelves;
}

const WEEK = ['Понедельник', 'Вторник', 'Среда', 'Четверг', 'Пятница', 'Суббота', 'Воскресенье'] as const;

/** Working hours for each day, including days off. */
const workSchedulesOf = ({hours}: Retailer, now: number): RestaurantDTO['workSchedules'] => {
  // All seven days are built from the same date, that of `now` in the town, so only the times of
  // day differ between them.
  const {date} = townTime(now);
  return WEEK.map((weekDay, index) => {
    // Index 0 is Monday. A day without hours gets midnight for both times, so the fields are
    // filled in even on a day off.
    const [opensAt, closesAt] = hours[index] ?? ['00:00', '00:00'];
    return {
      weekDay,
      startsAt: formatTownTime(timestampOf(date, opensAt)),
      endsAt: formatTownTime(timestampOf(date, closesAt)),
      dayOff: !hours[index],
    };
  });
};

/** Restaurants with fewer reviews show no rating. */
const MIN_REVIEWS = 10;

/**
 * The second score is derived from the same rating: 4.7 with 9 reviews gives no inner rating, but
 * a second score of 4.5.
 */
export const ratingAnswerOf = ({rating, ratingsCount}: Retailer) => ({
  innerRating: ratingsCount < MIN_REVIEWS ? null : {score: rating, reviewCount: ratingsCount},
  doubleGisRating: ratingsCount === 0 ? null : {score: Math.round((rating - 0.2) * 10) / 10},
});

/**
 * A price of 300 instead of 400 gives 25. Without an old price the result is 0, which also avoids
 * dividing by zero. A discount below half a per cent rounds to 0 and gets no badge.
 */
const discountOf = ({price, oldPrice}: Offer) => (oldPrice ? Math.round((1 - price / oldPrice) * 100) : 0);

/** The largest discount on available dishes, in per cent. */
export const bestDiscountOf = (offers: readonly Offer[]): number =>
  Math.max(0, ...offers.filter(({left}) => left > 0).map(discountOf));

/** Whether delivery is free even for the smallest order. */
export const isDeliveryFree = ({delivery}: Retailer): boolean => delivery?.tiers[0]?.price === 0;

const badge = (type: string, text: string) => ({
  type,
  text,
  gradientColorStart: '#FFFFFF',
  textColor: '#22262A',
});

const promoBadgesOf = (retailer: Retailer, discount: number): RestaurantDTO['promoBadges'] => [
  ...(discount > 0 ? [badge('discount', `Скидки до ${discount}%`)] : []),
  ...(isDeliveryFree(retailer) ? [badge('free_delivery', 'Бесплатная доставка')] : []),
];

/** From this discount on, the restaurant's own screen mentions it too. In per cent. */
const LARGE_DISCOUNT = 30;

/**
 * 29 per cent gives only the badge, 30 gives the shield as well.
 */
const promoShieldOf = (discount: number): RestaurantDTO['promoShield'] =>
  discount < LARGE_DISCOUNT
    ? null
    : {
        title: `Скидки до ${discount}%`,
        description:
          'Блюда со скидкой отмечены тёмным значком на фото. Цена в меню уже снижена, промокод не нужен.',
      };

/** Returns a restaurant in the format for lists and its own screen. */
export const restaurantAnswerOf = (store: Store, restaurantQuery: RestaurantQuery): RestaurantDTO => {
  const {now, service, shelves} = restaurantQuery;
  // The store must belong to a known retailer, because the result is used without a check.
  const retailer = findRetailer(store.retailerId)!;
  const {name, inn, ogrn, address} = retailer.company;
  const discount = bestDiscountOf(shelves.offers(store.id));
  // The spread must stay first, so that the fields after it win over those of the same name. The
  // minimum order is kept in hundredths: 80,000 becomes 800.
  return {
    ...storeAnswerOf(store, {...restaurantQuery, method: 'by_courier'}),
    workSchedules: workSchedulesOf(retailer, now),
    minFirstOrderAmount: (retailer.delivery?.minOrder ?? 0) / 100,
    promoBadges: promoBadgesOf(retailer, discount),
    promoShield: promoShieldOf(discount),
    storeRating: ratingAnswerOf(retailer),
    deliveryMethod: 'by_courier',
    shareLink: {
      link: `${service}/site/restaurants/${store.id}`,
      linkDescription: `«${retailer.name}»: ${retailer.about.toLowerCase()}. Заказываем?`,
    },
    priceCategory: retailer.priceCategory,
    legalInfo: {name, inn, ogrn, address},
  };
};
