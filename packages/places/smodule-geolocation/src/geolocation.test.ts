import {afterEach, expect, it, vi} from 'vitest';
import {getCurrentPosition} from './read-position';

afterEach(() => void vi.useRealTimers());

it.each([
  ['a rejected promise', () => Promise.reject(new Error('GPS'))],
  [
    'a thrown error',
    () => {
      throw new Error('no geolocation');
    },
  ],
])('reports %s as an unavailable position', async (_, read) => {
  expect(await getCurrentPosition(read)).toEqual({type: 'POSITION_UNAVAILABLE'});
});

it('stops waiting if the system never responds', async () => {
  vi.useFakeTimers();
  const position = getCurrentPosition(() => new Promise(() => {}));
  await vi.advanceTimersByTimeAsync(15_000);
  expect(await position).toEqual({type: 'POSITION_UNAVAILABLE'});
});
