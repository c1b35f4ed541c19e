import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest';
import type {DeliveryResult} from '../index';
import {Outbox} from '../index';

beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

/** A fake receiver that can be unreachable and refuses words containing "bad". */
const makeReceiver = () => {
  const received: string[] = [];
  const receiver = {
    isReachable: true,
    received,
    send: async (items: readonly string[]): Promise<DeliveryResult> => {
      if (!receiver.isReachable) return 'later';
      if (items.some(item => item.includes('bad'))) return 'refused';
      received.push(...items);
      return 'taken';
    },
  };
  return receiver;
};

const addAll = (outbox: Outbox<string>, count: number, prefix = '') => {
  for (let i = 0; i < count; i++) outbox.add(prefix + i);
};
const numbers = (count: number, prefix = '') => Array.from({length: count}, (_, i) => prefix + i);
const waitFor = (ms: number) => vi.advanceTimersByTimeAsync(ms);

describe('an outbox', () => {
  it('waits until the receiver is reachable, and delivers all items in order', async () => {
    const receiver = makeReceiver();
    const outbox = new Outbox<string>({storageKey: 'box'});
    addAll(outbox, 30, 'a');
    receiver.isReachable = false;
    await outbox.open(receiver.send);
    await waitFor(60_000);
    expect(receiver.received).toEqual([]);
    addAll(outbox, 5, 'b');
    receiver.isReachable = true;
    await waitFor(60_000);
    expect(receiver.received).toEqual([...numbers(30, 'a'), ...numbers(5, 'b')]);
    await outbox.waitUntilStored();
    expect({...localStorage}).toEqual({'@lumeco/box': '[]'});
  });

  it('keeps its items after the app is closed, and delivers them before new ones', async () => {
    const earlier = new Outbox<string>({storageKey: 'box'});
    addAll(earlier, 25, 'a');
    await earlier.waitUntilStored();

    const receiver = makeReceiver();
    const outbox = new Outbox<string>({storageKey: 'box'});
    addAll(outbox, 3, 'b');
    await outbox.open(receiver.send);
    await outbox.flush();
    expect(receiver.received).toEqual([...numbers(25, 'a'), ...numbers(3, 'b')]);
  });

  it('loses no items when one of two tabs is closed', async () => {
    const closed = new Outbox<string>({storageKey: 'box'});
    const open = new Outbox<string>({storageKey: 'box'});
    for (const [outbox, item] of [
      [closed, 'a'],
      [open, 'b'],
      [closed, 'c'],
    ] as const) {
      outbox.add(item);
      await outbox.waitUntilStored();
    }

    const receiver = makeReceiver();
    await new Outbox<string>({storageKey: 'box'}).open(receiver.send);
    await waitFor(10_000);
    expect(receiver.received.toSorted()).toEqual(['a', 'b', 'c']);
  });

  it('loses refused items only, and delivers the others', async () => {
    const receiver = makeReceiver();
    const lost: string[] = [];
    const outbox = new Outbox<string>({onLost: item => lost.push(item)});
    await outbox.open(receiver.send);
    for (const item of ['a', 'bad', 'b', 'bad too', 'c']) outbox.add(item);
    await waitFor(5000);
    expect([receiver.received, lost]).toEqual([
      ['a', 'b', 'c'],
      ['bad', 'bad too'],
    ]);
  });

  it('drops the oldest items when it is full', async () => {
    const receiver = makeReceiver();
    const lost: string[] = [];
    const outbox = new Outbox<string>({storageKey: 'box', maxParcels: 2, onLost: item => lost.push(item)});
    addAll(outbox, 45);
    await outbox.open(receiver.send);
    await outbox.flush();
    expect(lost).toEqual(numbers(20));
    expect(receiver.received).toEqual(numbers(45).slice(20));
  });

  it('works with damaged data in storage', async () => {
    localStorage.setItem('@lumeco/box', '["x", 7, "y"]');
    localStorage.setItem('@lumeco/box-("x")', '["cut');
    const receiver = makeReceiver();
    const outbox = new Outbox<string>({storageKey: 'box'});
    await outbox.open(receiver.send);
    outbox.add('a');
    await waitFor(5000);
    expect(receiver.received).toEqual(['a']);
  });
});
