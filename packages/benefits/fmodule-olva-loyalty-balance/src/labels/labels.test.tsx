import {act, type ReactNode} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {TextWithVektoIcon} from './text-with-vekto-icon';
import {Title} from './title';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const draw = async (view: ReactNode) => {
  const page = document.body.appendChild(document.createElement('div'));
  await act(() => createRoot(page).render(view));
  return page;
};

it.each([
  ['Вернём {vekto_icon} за заказ', 'Вернём олвк за заказ'],
  ['Вернём {stars}за заказ', 'Вернём за заказ'],
  ['Скобки {} сами по себе', 'Скобки {} сами по себе'],
  ['{}', ''],
  [undefined, ''],
])('replaces the placeholders in the title "%s"', async (text, shown) => {
  expect((await draw(<Title text={text} />)).textContent).toBe(shown);
});

it.each([
  ['+300 <olva_vekto> за отзыв', '+300  за отзыв', 1],
  ['<olva_vekto>', '', 1],
  ['5<olva_vekto>, потом 10<olva_vekto>', '5, потом 10', 2],
  ['Без бонусов', 'Без бонусов', 0],
])('replaces the markers in "%s" with icons', async (text, shown, icons) => {
  const page = await draw(<TextWithVektoIcon text={text} />);
  expect(page.textContent).toBe(shown);
  // The icons render a moment later.
  await vi.waitFor(() => expect(page.querySelectorAll('svg')).toHaveLength(icons));
});
