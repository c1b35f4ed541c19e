import {expect, it} from 'vitest';
import {createContext} from './context';
import {customers} from './world/customers';
import {createNotifications} from './world/notifications';

it('adds one notification for each step of an order, and counts it until it is read', () => {
  const clock = {now: Date.parse('2026-12-23T12:00:00Z')};
  const context = createContext({now: () => clock.now, print: () => {}});
  const account = context.accounts.byPhone(customers.regular.phone)!;
  const notifications = context.store(createNotifications).current;
  const unread = () => notifications.list(account, 'all').filter(({status}) => status === 'unread');

  const before = notifications.list(account, 'all');
  expect(before).toHaveLength(45);
  expect(new Set(before.map(({id}) => id)).size).toBe(45);
  notifications.markRead(
    account.id,
    before.map(({id}) => id),
  );
  expect(unread()).toEqual([]);

  clock.now += 30 * 60_000;
  const fresh = unread();
  expect(fresh.map(({title}) => title)).toContain('Заказ доставлен');
  expect(fresh.every(({data}) => data?.link.startsWith('lumeco://order/C'))).toBe(true);
  expect(notifications.countsOf(account, 'system').count).toBe(fresh.length);
  expect(notifications.countsOf(account, 'promotion').count).toBe(0);
});
