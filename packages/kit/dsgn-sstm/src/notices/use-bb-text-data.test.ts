import {expect, it} from 'vitest';
import {splitByCodes} from '../text/bb-text';
import {collectLinks} from './use-bb-text-data';

it('finds the links of several hints', () => {
  const hints = [
    'Прочтите [link=https://a.test/rules?a=1]правила[/link]',
    '[link=app://card]Карта[/link] [b]',
  ];
  const {text, links} = collectLinks(hints);
  expect(links).toEqual(['https://a.test/rules?a=1', 'app://card']);
  expect(splitByCodes(text)).toEqual([
    {text: 'Прочтите '},
    {text: 'правила', code: 'link0'},
    {text: '\n'},
    {text: 'Карта', code: 'link1'},
    {text: ' [b]'},
  ]);
});
