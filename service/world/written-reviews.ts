/*
 * Keeps the reviews that customers add or delete at run time and merges them with generated ones.
 * Product reviews live in one list in memory, and their status is worked out from the clock at
 * each reading, so no timer is needed. Restaurant reviews are generated again from seeds at each
 * call, and only the ids of deleted ones are remembered. Both parts take the time from the service
 * context, so a test clock moves moderation and dates alike.
 */
import {accountIdOf} from '../accounts';
import type {ServiceContext} from '../context';
import {allCustomers} from './customers';
import {createFavourites} from './favourites';
import type {Goods} from './goods/model';
import {findRetailer} from './retailers';
import {authorOf, countRatingsWithoutText, dishReviewTexts, type Review, reviewsOf} from './reviews';
import {seededBetween, seededPick, seededRandom} from './seeded-random';
import {createShelves} from './shelves';
import {findStore} from './stores';

const DAY_MS = 24 * 60 * 60 * 1000;
const MODERATION_MS = 10 * 60 * 1000;
/** Links and phone numbers, which moderators reject. */
const FORBIDDEN = /https?:|www\.|\d[\d\s()-]{8,}\d/i;

export type Status = 'on-review' | 'blocked' | 'approved';

interface Written {
  id: string;
  accountId: string;
  /**
   * Together with the account this identifies a review: writing again for the same pair replaces
   * the earlier one.
   */
  sku: string;
  score: number;
  text: string;
  author: string;
  /**
   * Milliseconds; moderation counts from here.
   */
  createdAt: number;
}

export interface ListedReview extends Review {
  status: Status;
  isMine: boolean;
}

type Refusal = 'not-purchased' | 'feedback-already-exists';

/**
 * Reviews that customers write while the local service runs. Moderation takes ten minutes for a text, but
 * ratings without a text appear at once.
 */
export const createWrittenReviews = (context: ServiceContext) => {
  const favourites = context.store(createFavourites);
  const shelves = context.store(createShelves);
  // Ordered from oldest to newest, which listOf relies on when it reverses the list. Changes
  // replace the array instead of altering it.
  let written: readonly Written[] = [];
  // Never goes down, so the id of a deleted review is not given out again.
  let count = 0;

  // A text written at 12:00 is on review until 12:10 and then becomes blocked or approved,
  // depending only on its content. An empty text skips both steps.
  const statusOf = ({text, createdAt}: Written): Status => {
    if (text === '') return 'approved';
    if (context.now() < createdAt + MODERATION_MS) return 'on-review';
    return FORBIDDEN.test(text) ? 'blocked' : 'approved';
  };
  const listedReviewOf = (review: Written, viewerId: string | undefined): ListedReview => ({
    id: review.id,
    author: review.author,
    score: review.score,
    pros: null,
    cons: null,
    text: review.text,
    createdAt: review.createdAt,
    status: statusOf(review),
    isMine: review.accountId === viewerId,
  });
  const find = (accountId: string, sku: string) =>
    written.find(review => review.accountId === accountId && review.sku === sku);

  /**
   * Returns why the customer can't write a review. In the newer API, a text can be added to a rating without
   * one.
   */
  const refusalOf = (accountId: string, sku: string, isNewer: boolean): Refusal | undefined => {
    if (!favourites.current.boughtBy(accountId).includes(sku)) return 'not-purchased';
    // With an earlier rating of 4 and no text, the newer API gets no refusal, while the older one
    // gets feedback-already-exists. An earlier text leads to a refusal in both, whatever its
    // moderation status.
    const own = find(accountId, sku);
    return own && (own.text !== '' || !isNewer) ? 'feedback-already-exists' : undefined;
  };

  return {
    refusalOf,
    hasScored: (accountId: string, sku: string) => find(accountId, sku) !== undefined,
    ownOf: (accountId: string, sku: string): ListedReview | undefined => {
      const own = find(accountId, sku);
      return own && listedReviewOf(own, accountId);
    },
    /**
     * Returns the products that the customer has bought in the store but not reviewed, with any rating that
     * has no text.
     */
    toRate: (accountId: string, storeId: number) =>
      favourites.current.boughtBy(accountId).flatMap(sku => {
        // Bought products that this store doesn't offer drop out of the list. A rating without a
        // text keeps its product in the list with the score filled in; without a rating the score
        // is null.
        const offer = shelves.current.findSku(storeId, sku);
        const own = find(accountId, sku);
        return offer && !own?.text ? [{offer, score: own?.score ?? null}] : [];
      }),
    /** Returns the number of ratings without a text. */
    countAllWithoutText: (goods: Goods): number =>
      countRatingsWithoutText(goods) +
      written.filter(({sku, text}) => sku === goods.sku && text === '').length,
    /** Returns the public reviews, the newest first. */
    listOf: (goods: Goods, viewerId: string | undefined): readonly ListedReview[] => [
      ...written
        .filter(review => review.sku === goods.sku && review.text !== '' && statusOf(review) === 'approved')
        .map(review => listedReviewOf(review, viewerId))
        .toReversed(),
      ...reviewsOf(goods, context.now()).map(review => ({
        ...review,
        status: 'approved' as const,
        isMine: false,
      })),
    ],
    write: (review: Omit<Written, 'id' | 'createdAt'>): ListedReview => {
      const {accountId, sku, score, text} = review;
      // The same score and text return the existing review, so its id and its moderation time stay
      // as they were.
      const earlierReview = find(accountId, sku);
      // The app has repeated the request because the response was lost.
      if (earlierReview?.score === score && earlierReview.text === text)
        return listedReviewOf(earlierReview, accountId);
      // A changed review gets a new id and a new time, so moderation of its text starts again and
      // the old id no longer finds anything.
      const made = {...review, id: `written-${++count}`, createdAt: context.now()};
      written = [...written.filter(other => other !== earlierReview), made];
      return listedReviewOf(made, accountId);
    },
    remove: (accountId: string, id: string): boolean => {
      // Both the id and the account must match, so a customer can't delete the review of another;
      // such a call returns false and leaves the list as it was.
      const rest = written.filter(review => review.id !== id || review.accountId !== accountId);
      const isFound = rest.length < written.length;
      written = rest;
      return isFound;
    },
  };
};

export interface RestaurantReview {
  id: number;
  accountId?: string;
  firstName: string;
  rate: number;
  commentText: string;
  createdAt: number;
}

const MIN_RESTAURANT_REVIEWS = 18;
const MAX_RESTAURANT_REVIEWS = 64;
/** Longer than the list shows without expanding it. */
const LONG_TEXT =
  'Заказали на\u00a0день рождения на\u00a0восьмерых и\u00a0боялись, что остынет. Курьер приехал на\u00a0десять минут раньше, всё было горячим, соусы лежали отдельно. Порции большие: половина осталась на\u00a0завтра. Приборов положили на\u00a0всех, даже свечку не\u00a0забыли. Гости спрашивали, где мы так научились готовить, и\u00a0мы почти не\u00a0признались. Спасибо повару, закажем ещё!';

/**
 * The reviews of restaurants. Each customer with earlier orders has a review at every restaurant, and can
 * delete it.
 */
export const createRestaurantReviews = (context: ServiceContext) => {
  // Ids are enough here, because an id is the store id times 1000 plus the index, and the index
  // stays far below 1000.
  const removed = new Set<number>();
  const guests = allCustomers.filter(({deliveredOrders}) => deliveredOrders > 0);

  const listOf = (storeId: number): readonly RestaurantReview[] | undefined => {
    const store = findStore(storeId);
    const retailer = store && findRetailer(store.retailerId);
    if (!retailer) return undefined;
    // Seeded with the store id, so a store has the same number of reviews at each call and the ids
    // keep their meaning.
    const count = Math.floor(
      seededBetween(`${storeId} reviews`, MIN_RESTAURANT_REVIEWS, MAX_RESTAURANT_REVIEWS),
    );
    return Array.from({length: count}, (_, index) => {
      const name = `${storeId} review ${index}`;
      const mood = seededRandom(`${name} mood`);
      // With a rating of 4.7, moods below 0.7 give 5 points, those from there to 0.95 give 4, and
      // the rest give 2.
      const rate = mood < retailer.rating - 4 ? 5 : mood < 0.95 ? 4 : 2;
      const texts = dishReviewTexts[rate === 5 ? 'good' : rate === 4 ? 'soSo' : 'bad'];
      // The newest review, at index 0, belongs to no known customer; index 1 goes to the first
      // guest, index 2 to the second, and so on while there are guests.
      const own = index > 0 ? guests[index - 1] : undefined;
      return {
        id: storeId * 1000 + index,
        accountId: own && accountIdOf(own),
        // Some customers are anonymous.
        firstName: own?.firstName ?? (seededRandom(`${name} nameless`) < 0.1 ? '' : authorOf(name)),
        rate,
        commentText:
          rate === 5 && seededRandom(`${name} long`) < 0.1 ? LONG_TEXT : seededPick(`${name} text`, texts),
        createdAt: context.now() - Math.round((index * 2.5 + seededRandom(`${name} day`) + 1) * DAY_MS),
      };
    }).filter(({id}) => !removed.has(id));
  };

  return {
    listOf,
    remove: (storeId: number, id: number, accountId: string): boolean => {
      // The list already lacks deleted reviews, so deleting one twice returns false the second
      // time, as does an unknown store.
      const isOwn = listOf(storeId)?.some(review => review.id === id && review.accountId === accountId);
      if (isOwn) removed.add(id);
      return isOwn === true;
    },
  };
};
