// @vitest-environment node
import {beforeEach, expect, it, vi} from 'vitest';
import {createContext} from './context';
import {customers} from './world/customers';
import {createEarnedCodes} from './world/earned-codes';
import {createGoals} from './world/goals';
import {createBonuses} from './world/loyalties';
import {createPlacedOrders, type PlacedOrder} from './world/placed-orders';
import {retailers} from './world/retailers';
import {stores} from './world/stores';

const HOUR_MS = 60 * 60_000;
const clock = {now: 0};
const context = createContext({now: () => clock.now, print: () => {}});
const goals = context.store(createGoals);
const placed = context.store(createPlacedOrders);
const {id: anna} = context.accounts.byPhone(customers.regular.phone)!;
const {id: timur} = context.accounts.byPhone(customers.company.phone)!;

let orders: PlacedOrder[];
beforeEach(() => {
  clock.now = Date.UTC(2026, 0, 15, 12);
  context.reset();
  orders = [];
  vi.spyOn(placed.current, 'ofAccount').mockImplementation(accountId =>
    orders.filter(order => order.accountId === accountId),
  );
});

/** Places an order that is delivered an hour later. */
const order = (accountId: string, shop: string, goods: number) => {
  const {id} = retailers.find(({slug}) => slug === shop)!;
  const {id: storeId} = stores().find(({retailerId}) => retailerId === id)!;
  const shipment = {
    storeId,
    lines: [],
    costs: {goods},
    earnedBonuses: 0,
    canceledAt: null,
    stepTimes: {shippedAt: clock.now + HOUR_MS},
  };
  orders.push({accountId, placedAt: clock.now, shipments: [shipment]} as unknown as PlacedOrder);
  return shipment as {canceledAt: number | null};
};

const describeGoal = (accountId: string, goalId: string) => {
  const goal = goals.current.find(goalId, accountId, '')!;
  const {state, progress, reward} = goal.kind === 'PLAIN' ? goal.variants[0]! : goal;
  return [state, progress.parts!.map(({completed, potential}) => [completed, potential]), reward.value];
};

it('gives a promo code a day after the required order, and only to the customer who placed it', () => {
  const codesOf = (id: string) => [...context.store(createEarnedCodes).current.historyOf(id).gifts!];
  order(timur, 'kapusta-i-ko', 5000_00);
  clock.now += 1;
  expect(goals.current.choose(timur, 'cabbage', 'cabbage-code')).toBeUndefined();
  order(timur, 'kapusta-i-ko', 999_00);
  order(timur, 'telega', 5000_00);
  expect(describeGoal(timur, 'cabbage')).toEqual(['SELECTED', [[0, 0]], 'Промо']);
  const called = order(timur, 'kapusta-i-ko', 1000_00);
  expect(describeGoal(timur, 'cabbage')).toEqual(['SELECTED', [[0, 100]], 'Промо']);
  called.canceledAt = clock.now;
  expect(describeGoal(timur, 'cabbage')).toEqual(['SELECTED', [[0, 0]], 'Промо']);
  called.canceledAt = null;

  clock.now += HOUR_MS;
  expect(describeGoal(timur, 'cabbage')).toEqual(['COMPLETED', [[100, 0]], 'Промо']);
  expect(codesOf(timur)).not.toContain('ЦЕЛЬ300');
  clock.now += 24 * HOUR_MS;
  expect(describeGoal(timur, 'cabbage')[2]).toBe('ЦЕЛЬ300');
  expect([codesOf(timur).includes('ЦЕЛЬ300'), codesOf(anna).includes('ЦЕЛЬ300')]).toEqual([true, false]);
});

it('completes a goal step by step, and rewards each step and the whole goal', () => {
  const balance = () => context.store(createBonuses).current.balanceOf(anna);
  const before = balance();
  goals.current.choose(anna, 'steps');
  // Steps must be completed in order: an order that comes too early doesn't count.
  for (const shop of ['myata-i-romashka', 'telega', 'pelmen-ivanych', 'myata-i-romashka']) {
    order(anna, shop, 2000_00);
    clock.now += HOUR_MS;
  }
  expect(describeGoal(anna, 'steps')[0]).toBe('COMPLETED');
  expect(balance()).toBe(before);
  clock.now += 24 * HOUR_MS;
  expect(balance()).toBe(before + 50 + 70 + 300);
});

it('refuses a second choice, an expired goal, and bonuses for customers outside the programme', () => {
  expect(goals.current.choose(anna, 'cabbage', 'cabbage-code')).toBeUndefined();
  expect(goals.current.choose(anna, 'cabbage', 'cabbage-code')).toBeUndefined();
  expect(goals.current.choose(anna, 'cabbage', 'cabbage-bonuses')).toBe('taken');
  expect(goals.current.choose(anna, 'cabbage', 'telega-3')).toBe('unknown');
  expect(goals.current.choose(timur, 'cabbage', 'cabbage-bonuses')).toBe('not_member');
  clock.now += 40 * 24 * HOUR_MS;
  expect(goals.current.choose(anna, 'telega', 'telega-3')).toBe('over');
  expect(goals.current.find('telega', anna, '')).toBeUndefined();
});
