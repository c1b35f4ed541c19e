import {expect, it} from 'vitest';
import {cutSections} from './expandable-text';

const texts = ['Нарежьте хлеб', 'Добавьте масло и сыр'];

it.each([
  [8, ['Нарежьте…']],
  [13, ['Нарежьте хлеб']],
  [24, ['Нарежьте хлеб', 'Добавьте…']],
  [40, texts],
])('shows as much text as fits in %i characters', (limit, shown) => {
  expect(cutSections(texts, limit)).toEqual(shown);
});
