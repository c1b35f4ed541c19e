import {expect, it} from 'vitest';
import {getFormattedDistance} from './distance';

it.each([
  [undefined, undefined],
  [0, undefined],
  [999.8, '999 м'],
  [1000, '1,0 км'],
  [2345, '2,3 км'],
])('%s metres: %s', (metres, text) => {
  expect(getFormattedDistance(metres)).toBe(text);
  expect(getFormattedDistance(metres, true)).toBe(text && ` • ${text}`);
});
