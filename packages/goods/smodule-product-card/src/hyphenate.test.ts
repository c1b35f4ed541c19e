import {expect, it} from 'vitest';
import {hyphenate} from './hyphenate';

it.each([
  ['Напиток энергетический', 'Напиток энер-ге-ти-чес-кий'],
  ['Сахар быстрорастворимый', 'Сахар быст-ро-раст-во-ри-мый'],
  // As many letters as fit, but wide ones.
  ['Амоксициллин', 'Амок-си-цил-лин'],
  ['Масло подсолнечное', 'Масло подсолнечное'],
  ['Мармелад Strawberrymaximum', 'Мармелад Strawberrymaximum'],
])('divides only the long words of %s, by their syllables', (name, expected) => {
  expect(hyphenate(name, 12).replaceAll('\u00ad', '-')).toBe(expected);
});
