import {expect, it} from 'vitest';
import {ENutritionName, getNutritionName} from './nutrition';
import {describeLimits} from './rte-product-group';

it('names the nutrients of a dish, but not the energy, which has a unit instead', () => {
  expect(['fat', 'protein', 'carbohydrate', ENutritionName.ENERGY, 'salt'].map(getNutritionName)).toEqual([
    'жиры',
    'белки',
    'углеводы',
    '',
    '',
  ]);
});

it.each([
  [1, 1, 'Выберите один вариант'],
  [0, 1, 'Можно выбрать один вариант'],
  [2, 3, 'Выберите хотя бы\u00a02 варианта'],
  [0, 3, 'Можно до\u00a03 вариантов'],
  [0, 4, 'Можно несколько'],
  [0, 9, 'Можно несколько'],
  [null, null, 'Можно несколько'],
  [0, 0, 'Можно несколько'],
])('describes how many of four options can be selected: from %s to %s', (minItems, maxItems, text) => {
  expect(describeLimits({minItems, maxItems, items: ['сыр', 'лук', 'мёд', 'соус']})).toBe(text);
});
