import {createSignal} from '@lmco/core-runtime';
import {expect, it} from 'vitest';
import {freeMetric, getBadgeContentWidth, getWidth, setShortText, shortenToWidth} from './badge-metrics';
import {getPriceSigns} from './price-category';

it('removes a text when the last badge that has it is gone', () => {
  const map = createSignal({скидки: {width: 80, shortText: 'скидки', arc: 2}});
  setShortText(map, 'скидки', 'ски…');
  setShortText(map, 'подарок', '…');
  freeMetric(map, 'подарок');
  freeMetric(map, 'скидки');
  expect(map.get()).toEqual({скидки: {width: 80, shortText: 'ски…', arc: 1}});
  freeMetric(map, 'скидки');
  expect(map.get()).toEqual({});
});

it('shortens a text that is wider than its row', () => {
  expect([390, 391].map(getBadgeContentWidth)).toEqual([188, 220]);
  expect([shortenToWidth('−15% на супы', 90, 188), shortenToWidth('Скидки на всё меню', 360, 188)]).toEqual([
    '−15% на супы',
    'Скидки на…',
  ]);
  expect(getWidth('')).toBe(0);
});

it('shows the price level of a restaurant as currency signs', () => {
  expect(['high', 'average', 'low', undefined].map(getPriceSigns)).toEqual([
    [3, 0],
    [2, 1],
    [1, 2],
    [1, 0],
  ]);
});
