import {afterEach, beforeEach, expect, it, vi} from 'vitest';
import {fetchAfterWrites} from './after-writes';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const start = (read = () => Promise.resolve()) => {
  const listeners = new Set<() => void>();
  const log: string[] = [];
  const cancel = fetchAfterWrites({
    subscribe: listener => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    read: () => {
      log.push('read');
      return read();
    },
    answer: isError => log.push(isError ? 'failed' : 'done'),
  });
  const complete = () => {
    for (const listener of [...listeners]) listener();
  };
  return {log, cancel, complete};
};

it.each([
  ['once the changes are written', 1000, ['read', 'done']],
  ['after five seconds if writing takes longer', 6000, ['read', 'done']],
])('fetches the cart %s, and not before', async (_, writtenAfter, expected) => {
  const {log, complete} = start();
  await vi.advanceTimersByTimeAsync(Math.min(writtenAfter, 4999));
  expect(log).toEqual([]);
  await vi.advanceTimersByTimeAsync(writtenAfter - Math.min(writtenAfter, 4999));
  complete();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(log).toEqual(expected);
});

it('reports a failure, but nothing after the modal has closed', async () => {
  const failing = start(() => Promise.reject(new Error('no network')));
  failing.complete();
  await vi.advanceTimersByTimeAsync(0);
  expect(failing.log).toEqual(['read', 'failed']);

  const early = start();
  early.cancel();
  early.complete();
  const late = start();
  late.complete();
  late.cancel();
  await vi.advanceTimersByTimeAsync(10_000);
  expect([early.log, late.log]).toEqual([[], ['read']]);
});
