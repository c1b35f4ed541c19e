import {expect, it} from 'vitest';
import {extractItems, getCorrectionIndex, getFocusedIndex, getJumpOffset} from './cyclic';

it.each([
  [0, 'eab'],
  [1, 'cab'],
  [2, 'cdb'],
  [3, 'cde'],
  [-1, 'ead'],
])('item %i: fills the three pages with %s', (index, pages) => {
  expect(extractItems(index, [...'abcde']).join('')).toBe(pages);
});

it.each([
  [4, 10, 1],
  [5, 10, 2],
  [-2, -10, -1],
  [1, -10, 0],
])('corrects index %i at offset %i by %i', (index, offset, correction) => {
  expect(getCorrectionIndex(index, offset)).toBe(correction);
});

it.each([
  [0, 0],
  [149, 1],
  [150, 2],
  [540, 0],
])('finds at offset %i the item %i', (offset, index) => {
  expect(getFocusedIndex(offset, 100, 5)).toBe(index);
});

it.each([
  ['near the start', 90, false, 590],
  ['in the middle', 500, false, undefined],
  ['near the end', 1110, false, 610],
  ['on the way to the end by itself', 1110, true, undefined],
  ['at the end by itself', 1199, true, 699],
])('jumps to another copy only near an end: %s', (_, offset, isAutoScrolling, jump) => {
  const measures = {itemWidth: 100, contentWidth: 1500, viewportWidth: 300, scrollLength: 500};
  expect(getJumpOffset(offset, {...measures, isAutoScrolling})).toBe(jump);
});
