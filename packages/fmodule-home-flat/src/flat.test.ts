/*
 * Checks the layout of the flat list and the way the active category follows scrolling. All cases
 * share one list of three departments with 3, 2 and 4 goods, and their expected numbers are
 * positions in that list, so a change to the departments shifts them all.
 */
import type {CatalogueProduct, Department} from '@lmco/fmodule-retailer-home';
import {describe, expect, it} from 'vitest';
import type {Seen} from './active-taxon';
import {followView} from './active-taxon';
import {getOffsets, getRowHeight, makeRows} from './rows';

/**
 * Rows need no more of a product than its presence here, hence bare ids.
 */
const products = (count: number) => Array.from({length: count}, (_, id) => ({id}) as CatalogueProduct);
const department = (name: string, count: number): Department => ({
  id: name.length,
  name,
  productsCount: count,
  products: products(count),
});

// 0 taxons, 1 header, 2-3 goods, 4 header, 5 goods, 6 header, 7-8 goods
const rows = makeRows([department('Сыр', 3), department('Хлеб', 2), department('Напитки', 4)]);

it('lays the goods out in pairs under their headers', () => {
  expect(rows.map(({type}) => type).join(' ')).toBe(
    'taxons section-header item item section-header item section-header item item',
  );
  expect(getOffsets(rows).at(-1)).toBe(rows.reduce((sum, row) => sum + getRowHeight(row), 0));
  expect(getOffsets(rows)[2]).toBe(getRowHeight(rows[0]!) + getRowHeight(rows[1]!));
});

describe('the category in view', () => {
  // Both ends are included, so look(seen, 3, 5) shows rows 3, 4 and 5 with their true places in
  // the list.
  const look = (seen: Seen, from: number, to: number) =>
    followView(
      seen,
      rows.slice(from, to + 1).map((item, place) => ({item, index: from + place, isViewable: true})),
      rows,
    );

  // The header in row 4 belongs to department 1. Once that is active, seeing the header again
  // reports nothing.
  it('follows the headers on the way down, and tells of each once', () => {
    const bread = look({active: 0}, 3, 5);
    expect(bread).toMatchObject({active: 1, reached: 1});
    expect(look({active: 1}, 4, 5).reached).toBeUndefined();
  });

  // Row 5 holds goods without a header in view, so the category comes from row 4 above it.
  it('is that of the last header above on the way up', () => {
    const below = look({active: 2, position: 8}, 8, 8);
    expect(below.active).toBe(2);
    expect(look({active: 2, position: 7}, 5, 5)).toMatchObject({active: 1, position: 5});
  });

  it('keeps still while nothing can be seen', () => {
    expect(followView({active: 1}, [], rows)).toEqual({active: 1});
  });
});
