import {expect, it} from 'vitest';
import {getContentKey, useCardWithOptionsHeight} from './content-height';
import {cutLine} from './cut-line';
import {getTimeLeftToday} from './remain-time';
import {getSnippetMeasureSpecs, getSnippetSize} from './snippets/size';

const line = (width: number, lineCount = 1) => ({width, lineCount});

it.each([
  ['a short name', 100, [line(80), line(50), line(200)], 1],
  ['a long name', 100, [line(160, 2), line(50), line(200)], 2],
  ['both prices on one line', 120, [line(80), line(50), line(106)], 1],
  ["an old price that doesn't fit next to the new one", 120, [line(80), line(50), line(107)], 3],
  ['a long name and prices on two lines', 120, [line(160, 2), line(50), line(107)], 4],
  ["a name that couldn't be measured", 100, [], 2],
] as const)('knows the height of a card with %s', (_, originalPrice, layouts, key) => {
  expect(getContentKey({price: 100, originalPrice}, layouts, 160)).toBe(key);
});

it.each([
  [{}, 152],
  [{useLargeCard: true}, 168],
  [{withBadgeBarBlock: true, forceHeight: 0}, 168],
  [{forceHeight: 200}, 200],
  [{forceHeight: 200, isRTE: true}, undefined],
  [{withSimilar: true}, undefined],
])('a horizontal card with %j is %s high', (card, height) => {
  expect(useCardWithOptionsHeight(card)).toBe(height);
});

it('cuts a line off where it fits, in a few steps', async () => {
  let steps = 0;
  const cut = (text: string, maxWidth: number) =>
    cutLine(text, maxWidth, {}, async request => {
      steps += 1;
      return {width: Array.from(request.text).length * 10};
    });
  expect(await cut('Борщ', 40)).toBe('Борщ');
  expect(await cut('Борщ', 9)).toBe('');
  expect(await cut('🍅🍅🍅', 25)).toBe('🍅🍅');
  steps = 0;
  expect(await cut('а'.repeat(200), 999)).toBe('а'.repeat(99));
  expect(steps).toBeLessThan(10);
});

it('calculates the height of a cart row', () => {
  const rows = {
    isPrescriptionDrug: false,
    hasProductComposition: false,
    hasRowWithActionsAndPrice: false,
    isLastPickupItemInStock: false,
  };
  expect(getSnippetSize(rows)).toBe(16);
  expect(getSnippetSize({...rows, hasProductComposition: true, isPrescriptionDrug: true})).toBe(40);
  const measure = (isPickupItem: boolean, productComposition?: string) =>
    getSnippetMeasureSpecs({productName: 'Борщ', isPickupItem, productComposition});
  expect(measure(false)).toHaveLength(1);
  expect(measure(false)[0]!.width! - measure(true)[0]!.width!).toBe(32);
  expect(measure(true, 'сметана, хлеб').map(({numberOfLines}) => numberOfLines)).toEqual([2, undefined]);
});

it.each([
  ['2026-12-23T23:59:59', '00:00:01'],
  ['2026-12-23T00:00:00', '24:00:00'],
  ['2026-12-23T20:35:01', '03:24:59'],
])('at %s the product of the day has %s left', (now, left) => {
  expect(getTimeLeftToday(new Date(now))).toBe(left);
});
