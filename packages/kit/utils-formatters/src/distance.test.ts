import {expect, it} from 'vitest';
import {getFormattedDistance, withDistance} from './distance';

it.each([
  [undefined, undefined],
  [0, undefined],
  [999.8, '999 м'],
  [1000, '1,0 км'],
  [2345, '2,3 км'],
])('formats %s metres as %s', (metres, text) => {
  expect(getFormattedDistance(metres)).toBe(text);
  expect(getFormattedDistance(metres, true)).toBe(text && ` • ${text}`);
});

it.each([
  ['улица Мира, 1', '350 м', 'улица Мира, 1 •\u00a0350\u00a0м'],
  ['улица Мира, 1', undefined, 'улица Мира, 1'],
  ['', '350 м', '350 м'],
])('adds a separator only between a place and its distance: "%s", %s', (place, distance, text) => {
  expect(withDistance(place, distance)).toBe(text);
});
