import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {Typography} from './typography';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it.each([
  ['Привезём за 30–45 минут', ['30–45']],
  [['Сегодня, ', '14:00–16:00'], ['14:00–16:00']],
  [['Доставка ', 0, '–129 ₽'], []],
  ['Больше заказ – дешевле доставка', []],
])('does not break lines inside a range: %s', async (text, ranges) => {
  const page = document.createElement('div');
  const root = createRoot(page);
  await act(() => root.render(<Typography.BodyM>{text}</Typography.BodyM>));
  expect(page.textContent).toBe([text].flat().join(''));
  const whole = [...page.querySelectorAll('span')].filter(({style}) => style.whiteSpace === 'nowrap');
  expect(whole.map(({textContent}) => textContent)).toEqual(ranges);
  await act(() => root.unmount());
});
