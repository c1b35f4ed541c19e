// @vitest-environment node
import {describe, expect, it} from 'vitest';
import {isOpen, shiftAt} from './opening-hours';
import {retailers} from './retailers';
import {ratingOf, reviewsOf} from './reviews';
import {createShelves} from './shelves';

/**
 * Store ids are built from the retailer's id, so retailer 2 gives 201 here.
 */
const firstStores = retailers.map(({id}) => id * 100 + 1);

describe('the stock of stores', () => {
  it('is the same at every start', () => {
    const [one, other] = [createShelves(), createShelves()];
    expect(one.offers(201)).toEqual(other.offers(201));
  });

  it('contains products in every store, most of them available and some discounted', () => {
    // Without a `now` option there is no product of the day, so these prices don't depend on the
    // date.
    const shelves = createShelves();
    for (const storeId of firstStores) {
      const offers = shelves.offers(storeId);
      expect(offers.length, `store ${storeId}`).toBeGreaterThan(10);
      expect(offers.filter(({left}) => left > 0).length).toBeGreaterThan(offers.length * 0.8);
      for (const {price, oldPrice, goods, tiers} of offers) {
        expect(price, goods.name).toBeGreaterThan(0);
        // An offer without an old price has `null`, which becomes infinity here so that it passes.
        expect(oldPrice ?? Number.POSITIVE_INFINITY, goods.name).toBeGreaterThan(price);
        expect(tiers.every(tier => tier.price < price && Number.isInteger(tier.price))).toBe(true);
      }
      // An offer missing from the categories, or counted in two of them, would make the sums
      // differ.
      const counted = shelves.categories(storeId).reduce((sum, {count}) => sum + count, 0);
      expect(counted).toBe(offers.length);
    }
  });

  it('decreases when customers buy, and never below zero', () => {
    const shelves = createShelves();
    // The first removal must take at least one pack and leave one. With 5 packs, 4 are removed, a
    // request for 2 is refused without changing the stock, and returning 10 brings it back to 5,
    // not 11.
    const {id, left} = shelves.offers(101).find(offer => offer.left > 1)!;
    expect(shelves.removeFromStock(id, left - 1)).toBe(true);
    expect(shelves.removeFromStock(id, 2)).toBe(false);
    expect(shelves.find(id)?.left).toBe(1);
    shelves.returnToStock(id, left + 5);
    expect(shelves.find(id)?.left).toBe(left);
  });

  it('accepts a new price, which counts as a discount only if it is lower', () => {
    const shelves = createShelves();
    const {id, price} = shelves.offers(101).find(({oldPrice}) => oldPrice === null)!;
    shelves.setPrice(id, price + 1000);
    expect(shelves.find(id)).toMatchObject({price: price + 1000, oldPrice: null});
    // The new price replaces the last one, but the discount is still measured from the initial
    // price: 10000 becomes 9000 with an old price of 10000, not 11000.
    shelves.setPrice(id, price - 1000);
    expect(shelves.find(id)).toMatchObject({price: price - 1000, oldPrice: price});
  });
});

it('calculates a rating as the average of the product’s reviews', () => {
  const goods = createShelves()
    .offers(101)
    .map(offer => offer.goods)
    .find(one => (ratingOf(one)?.count ?? 0) > 20)!;
  const reviews = reviewsOf(goods, 0);
  const average = reviews.reduce((sum, {score}) => sum + score, 0) / reviews.length;
  expect(ratingOf(goods)).toEqual({score: Math.round(average * 10) / 10, count: reviews.length});
});

describe('opening hours', () => {
  // Index 0 is Monday, and `null` is a closed day. A closing time earlier than the opening time
  // belongs to the next day.
  const hours = [null, ['12:00', '02:00'], ['12:00', '02:00'], null, null, null, ['10:00', '18:00']] as const;
  // Tuesday, 6 January 2026, in the town's time zone.
  const at = (day: number, hour: number) => Date.UTC(2026, 0, day, hour - 3);

  // Thursday at 03:00 is an hour after Wednesday's shift ended, and the next day with hours is
  // Sunday the 11th.
  it.each([
    ['finds today’s hours before the store opens', at(6, 11), false, at(6, 12), at(7, 2)],
    ['counts the time after midnight as the previous day', at(7, 1), true, at(6, 12), at(7, 2)],
    ['skips days on which the store is closed', at(8, 3), false, at(11, 10), at(11, 18)],
  ])('%s', (_, now, open, opensAt, closesAt) => {
    expect(isOpen(hours, now)).toBe(open);
    expect(shiftAt(hours, now)).toEqual({opensAt, closesAt});
  });
});
