import {createSignal} from '@lmco/core-runtime';
import {additionalOrder} from '@lmco/smodule-additional-order';
import {makeProductDTO} from '@lmco/smodule-products';
import {convertToRecommendedProduct, getRecsLineItem} from '@lmco/smodule-recommendations';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import type {RecommendationBlock} from '../state';
import {RecBlockCarousel} from './recommendation-carousel';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const product = convertToRecommendedProduct({
  ...makeProductDTO({name: 'Сыр', storeId: 101}),
  type: undefined,
} as never);
const block = {blockId: 1, name: 'С этим берут', products: [product]} as unknown as RecommendationBlock;

it('shows the quantities of the cart, except in the store of a placed order to which products are added', async () => {
  const order = createSignal<unknown>(undefined);
  vi.spyOn(additionalOrder, 'read').mockImplementation(() => order.get() as never);
  const page = document.createElement('div');
  const root = createRoot(page);
  const labels = () =>
    [...page.querySelectorAll('[aria-label]')].map(view => view.getAttribute('aria-label'));
  await act(() =>
    root.render(
      <RecBlockCarousel
        block={block}
        lineItemsInfo={{[product.id]: getRecsLineItem(product, 2)}}
        dispatch={() => {}}
      />,
    ),
  );
  expect(labels()).toContain('Убрать: Сыр');
  await act(() => order.set({isMergeFlow: true, selectedInformation: {storeId: 101}}));
  expect(labels()).not.toContain('Убрать: Сыр');
  expect(labels()).toContain('Добавить к заказу: Сыр');
  await act(() => order.set({isMergeFlow: true, selectedInformation: {storeId: 201}}));
  expect(labels()).toContain('Убрать: Сыр');
  await act(() => root.unmount());
});
