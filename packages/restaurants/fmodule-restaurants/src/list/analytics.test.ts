import type {Effects} from '@lmco/core-runtime';
import type {Restaurant} from '@lmco/utils-restaurants';
import {restaurantsEventsCreator} from '@lmco/utils-restaurants';
import {expect, it, vi} from 'vitest';
import {
  makeRestaurantOrderedClickedAnalyticEffect,
  makeShopRenderedAnalyticEffect,
  makeShopSelectedAnalyticEffect,
  mapRestaurantsToAvailableStores,
} from './analytics';

const restaurant = (id: number, more: Partial<Restaurant> = {}): Restaurant => ({
  id: String(id),
  serverId: id,
  name: 'Дом эчпочмака',
  retailerId: '9',
  retailer: {id: '9', serverId: 9, name: 'Дом эчпочмака', slug: 'dom', available: true, appearance: null},
  vertical: 'restaurant',
  nextDelivery: {kind: 'on_demand', price: 89.5, estimateMinutesMin: 20, estimateMinutesMax: 40},
  estimateMinutesMin: 25,
  estimateMinutesMax: 45,
  pickupWindow: null,
  minOrderAmount: 500,
  minFirstOrderAmountPickup: 300,
  minimumOrderAmount: 500,
  ...more,
});
const dataOf = (effects: Effects) => {
  const find = (value: unknown): unknown => {
    if (typeof value !== 'object' || value === null) return undefined;
    return 'eventData' in value ? value.eventData : Object.values(value).map(find).find(Boolean);
  };
  return find(effects) as Record<string, unknown> | undefined;
};

const NOW = Date.parse('2026-12-24T09:00:00Z');
const render = (more?: Partial<Restaurant>) =>
  dataOf(makeShopRenderedAnalyticEffect(restaurant(1, more), 2, 'list', NOW));

it('reports when a visible restaurant can deliver, and its prices in kopecks', () => {
  expect(render()).toMatchObject({
    deliveryPrice: 8950,
    minCartAmount: 50_000,
    closestDeliveryTimeDisplayed: 20,
    closestDeliveryTimeRightBound: 40,
    timeDisplayedLeftTsUtc: '2026-12-24T09:20:00.000Z',
    isOnDemandStore: true,
    position: 2,
  });
  expect(render({nextDelivery: {kind: 'pickup'}})).toMatchObject({minCartAmount: 30_000});
  const closed = render({nextDelivery: null, schedule: {openingAt: '2026-12-24T13:30:00+03:00'}});
  expect(closed).toMatchObject({
    closestDeliveryTimeDisplayed: 90,
    timeDisplayedLeftTsUtc: '2026-12-24T10:30:00.000Z',
  });
  expect(closed?.closestDeliveryTimeRightBound).toBeUndefined();
});

it('reports the position of a selected restaurant from 1, and omits it for one that isn’t listed', () => {
  const filter = (code: string, value: number, isSelected: boolean) => ({code, title: '', value, isSelected});
  const choose = (id: number, isOlvaLoyaltyDisabled = false) =>
    dataOf(
      makeShopSelectedAnalyticEffect({
        shop: restaurant(id),
        restaurants: [restaurant(1), restaurant(2)],
        markedListFilters: {
          categories: [],
          fullFilters: {},
          fastFilters: [filter('delivery_minutes_lte', 30, true), filter('varazizir', 1, false)],
        },
        isOlvaLoyaltyDisabled,
        source: 'from_shelf',
      }),
    );
  expect(choose(2)).toMatchObject({
    position: 2,
    shelfInfo: [{shelfCategory: 'restaurants', title: 'Рестораны'}],
    availableRteLabels: ['delivery_minutes_lte_30', 'varazizir'],
    selectedRteLabels: ['delivery_minutes_lte_30'],
  });
  expect(choose(3)?.position).toBeUndefined();
  expect(choose(1, true)).toMatchObject({availableRteLabels: ['delivery_minutes_lte_30']});
});

it('reports a press on a previously ordered restaurant only if that is in the list', () => {
  const press = (storeId: number) =>
    makeRestaurantOrderedClickedAnalyticEffect({
      storeId,
      restaurants: [restaurant(1)],
      restaurantsIds: ['1', 'x'],
    });
  expect(dataOf(press(1))).toMatchObject({
    position: 1,
    closestDeliveryTimeDisplayed: 45,
    deliveryCost: {min: 0, max: 0},
    availableRestaurantsIds: [1, 0],
  });
  expect(dataOf(press(2))).toBeUndefined();
});

it('describes the available restaurants', () => {
  expect(mapRestaurantsToAvailableStores([])).toEqual({storesIds: [], pickupAvailable: []});
  const near = restaurant(2, {
    distance: 700,
    deliveryConditions: {minDeliveryPrice: 0, maxDeliveryPrice: 99},
  });
  expect(mapRestaurantsToAvailableStores([restaurant(1), near])).toMatchObject({
    storesIds: [1, 2],
    deliveryCost: [
      {min: -1, max: -1},
      {min: 0, max: 99},
    ],
    distance: [700],
    maxOlvaloyaltySpendPercent: ['0%', '0%'],
    position: [0, 1],
  });
});

it('reports the delivery method of the checkout, with the prices of a store that was chosen before', () => {
  const trackEvent = vi.fn();
  const lastChosenStores = {1: restaurant(1, {deliveryConditions: {maxDeliveryPrice: 99}})};
  const events = restaurantsEventsCreator({
    chosenStoreService: {state: {deref: () => ({lastChosenStores}) as never}},
    analyticsClient: {trackEvent},
  });
  for (const selectedStore of [1, 2])
    events.restaurantDeliveryMethod({selectedStore, deliveryMethod: 'by_courier', userAddress: ''});
  expect(trackEvent.mock.calls.map(([, {deliveryCost}]) => deliveryCost)).toEqual([{max: 99, min: 0}, {}]);
});
