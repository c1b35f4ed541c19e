import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {makeSnippets} from '../snippets';
import {NotConnectedSnippetProductList} from './snippet-product-list';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it.each([
  ['per_item', 1, ''],
  ['per_item', 4, '4 шт'],
  ['per_pack', 4, '4 уп'],
  ['per_kilo', 1, '500 г'],
])('labels the photo of a product sold %s, %i in the order, with "%s"', async (priceType, packs, label) => {
  const product = {id: '1', name: 'Томаты', priceType, gramsPerUnit: 500, images: [], labels: []};
  const lineItems = [{uuid: 'line', packs, total: 100, selectedOptions: [], product}];
  const snippets = makeSnippets({shipments: [{checkout: true, lineItems}]} as never, undefined, true);
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  await act(() =>
    root.render(
      <NotConnectedSnippetProductList state={{snippets, isBannerShown: false}} dispatch={vi.fn()} />,
    ),
  );
  expect(page.querySelector('[role=img]')?.textContent?.replace(/\s/g, ' ')).toBe(label);
  await act(() => root.unmount());
});
