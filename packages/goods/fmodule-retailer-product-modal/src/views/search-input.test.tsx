import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {SearchInput} from './search-input';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it.each([
  ['waits until the store is known', undefined, '', 0],
  ['contains the name of the store', 'Телега', 'Найти в Телега', 1],
  ['also works if the store has no name', '', 'Поиск', 1],
])('%s', (_, retailerName, text, presses) => {
  const search = vi.fn();
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  act(() => root.render(<SearchInput retailerName={retailerName} onSearchInputPress={search} />));
  expect(page.textContent).toBe(text);
  act(() => page.querySelector<HTMLElement>('[role="button"]')!.click());
  expect(search).toHaveBeenCalledTimes(presses);
  act(() => root.unmount());
});
