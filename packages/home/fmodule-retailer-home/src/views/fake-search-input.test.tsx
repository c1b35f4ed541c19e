import {renderToStaticMarkup} from 'react-dom/server';
import {expect, it} from 'vitest';
import {FakeSearchInput} from './fake-search-input';

it.each([
  ['Телега', 'Найти в Телега'],
  ['', 'Поиск'],
])('is labelled for a store with the name "%s"', (storeName, label) => {
  const html = renderToStaticMarkup(<FakeSearchInput storeName={storeName} dispatch={() => {}} />);
  expect(html).toContain(`>${label}<`);
});
