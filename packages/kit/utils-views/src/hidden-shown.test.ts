import {expect, it} from 'vitest';
import {splitHiddenShown} from './hidden-shown';

const words = (...lengths: number[]) => lengths.map(length => 'а'.repeat(length)).join(' ');

it.each([
  ['cuts at a space', words(190, 59), [190, 59]],
  ['cuts a word without spaces', words(250), [200, 50]],
  ['keeps a text that fits', words(200), [200, 0]],
])('%s', (_, text, lengths) => {
  const {shownText, hiddenText, isCollapsibleBlockShown} = splitHiddenShown(text);
  expect([shownText.length, hiddenText.length]).toEqual(lengths);
  expect(isCollapsibleBlockShown).toBe(hiddenText !== '');
});

it.each([3, 4, 7])('splits %i rows without losing or repeating any', count => {
  const rows = Array.from({length: count}, (_, index) => index);
  const {shownRows, hiddenRows, isCollapsibleBlockShown} = splitHiddenShown('', rows);
  expect(shownRows).toHaveLength(3);
  expect([...shownRows, ...hiddenRows]).toEqual(rows);
  expect(isCollapsibleBlockShown).toBe(count > 3);
});
