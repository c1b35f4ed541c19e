import {expect, it} from 'vitest';
import {formatAccessibilityPrice, formatProductUnit} from '../index';

it.each([
  [150, '150 рублей'],
  [99.9, '99 рублей 90 копеек'],
  [1.999, '2 рубля'],
  [1.005, '1 рубль 1 копейка'],
  [0.5, '0 рублей 50 копеек'],
  [' 1 299,50 ₽ ', '1299 рублей 50 копеек'],
  ['21 ₽', '21 рубль'],
  ['бесплатно', ''],
])('reads the price %s as "%s"', (price, words) => {
  expect(formatAccessibilityPrice(price)).toBe(words);
});

it.each([
  ['500 г', '500 граммов'],
  ['1,5 кг', '1,5 килограмма'],
  ['Молоко 1л', 'Молоко 1 литр'],
  ['120 ₽ за шт.', '120 ₽ за штуку'],
  ['гель', 'гель'],
])('reads the unit in %s as "%s"', (text, words) => {
  expect(formatProductUnit(text)).toBe(words);
});
