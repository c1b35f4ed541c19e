import {expect, it} from 'vitest';
import {splitByCodes} from './bb-text';

it.each([
  [
    'Вы соглашаетесь [link]с условиями[/link] и [b]ценой[/b]',
    [
      {text: 'Вы соглашаетесь '},
      {text: 'с условиями', code: 'link'},
      {text: ' и '},
      {text: 'ценой', code: 'b'},
    ],
  ],
  ['Цена [за кг] и [link]без конца', [{text: 'Цена [за кг] и [link]без конца'}]],
  ['', []],
])('splits "%s"', (text, runs) => {
  expect(splitByCodes(text)).toEqual(runs);
});
