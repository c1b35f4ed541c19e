import {expect, it} from 'vitest';
import {hyphenate} from './hyphenate';

it.each([
  ['Напиток энергетический', 'Напиток энер-ге-ти-чес-кий'],
  ['Сахар быстрорастворимый', 'Сахар быст-ро-раст-во-ри-мый'],
  // The word has only as many letters as fit, but they are wide.
  ['Амоксициллин', 'Амок-си-цил-лин'],
  ['Масло подсолнечное', 'Масло подсолнечное'],
  ['Мармелад Strawberrymaximum', 'Мармелад Strawberrymaximum'],
])('hyphenates only the long words of %s, by their syllables', (name, expected) => {
  expect(hyphenate(name, 12).replaceAll('\u00ad', '-')).toBe(expected);
});
