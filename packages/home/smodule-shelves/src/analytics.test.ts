/*
 * Checks that repeated rendering doesn't repeat analytics. The trackers keep no memory of their
 * own: each takes the page and returns the next page with the effects, and the records of what was
 * reported are in its analyticsParams. The tests therefore have to pass every returned page on to
 * the next call.
 */
import type {Store} from '@lmco/smodule-stores';
import {expect, it} from 'vitest';
import type {RenderedStores} from './analytics';
import {getNewlyRenderedFilters, trackShopRenderedEffect, trackStoreRenderInShelves} from './analytics';

type Page = {readonly data: {readonly analyticsParams: RenderedStores}};
const farm = {code: 'farm', title: 'Фермерское'};
const shops = {code: 'shopsFilter', title: 'Магазины'};
const store = {id: '1'} as Store;

/**
 * A single effect needn't be in an array, so only an empty array counts as nothing reported.
 */
const isReported = (effects: unknown): boolean => !Array.isArray(effects) || effects.length > 0;

it('reports a store once for each shelf, and once for each of its positions', () => {
  let page: Page = {
    data: {
      analyticsParams: {
        trackedStores: {},
        renderedShops: {},
        shops: {farm: {1: store}, shopsFilter: {1: store}},
      },
    },
  };
  // The second entry repeats the first and is the only one not reported. A new position or another
  // shelf counts as new.
  const places = [
    ['farm', 1],
    ['farm', 1],
    ['farm', 2],
    ['shopsFilter', 1],
  ] as const;
  const seen = places.map(([shelfCode, position]) => {
    const [next, effects] = trackStoreRenderInShelves({shelfCode, position, storeId: 1}, page);
    page = next;
    return isReported(effects);
  });
  expect(seen).toEqual([true, false, true, true]);

  // This tracker ignores the position: store 1 at position 2 of the same shelf isn't reported
  // again. Its record is separate from the one above, so the first entry is still reported.
  // Without a shelf nothing is reported or recorded.
  const rendered = (
    [
      [farm, 1, 1],
      [farm, 1, 2],
      [shops, 1, 1],
      [farm, 77, 1],
      [undefined, 1, 1],
    ] as const
  ).map(([shelfInfo, storeId, position]) => {
    const [next, effects] = trackShopRenderedEffect({shelfInfo, storeId, position}, page);
    page = next;
    return isReported(effects);
  });
  expect(rendered).toEqual([true, false, true, false, false]);
  // A store that the page doesn't know is tried only once.
  expect(Object.keys(page.data.analyticsParams.renderedShops)).toEqual([
    'farm-1',
    'shopsFilter-1',
    'farm-77',
  ]);
});

it('reports each chip of one type once, with positions from 1', () => {
  const chip = (key: string, index: number | null, type = 'chip') => ({
    key,
    index,
    item: {type, props: {text: key}},
  });
  // Only "a" and "e" remain: "b" has no index, "c" is of another type and "d" was already
  // reported. Indexes start at 0, so index 4 becomes position 5.
  const changed = [chip('a', 0), chip('b', null), chip('c', 2, 'button'), chip('d', 3), chip('e', 4)];
  expect(getNewlyRenderedFilters({changed}, ['d'], 'chip')).toEqual({
    newlyRenderedFilters: [
      {position: 1, key: 'a', name: 'a'},
      {position: 5, key: 'e', name: 'e'},
    ],
    newlyRenderedFilterIds: ['a', 'e'],
  });
});
