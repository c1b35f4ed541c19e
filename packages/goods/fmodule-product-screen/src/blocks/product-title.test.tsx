import {convertDtoToProduct, getProductForRender, makeProductDTO} from '@lmco/smodule-products';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {ProductTitle} from './product-title';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const chip = {key: '1', name: '500 мл', value: '500 мл', productId: '1'};
const values = [{...chip, selected: true, active: true, clickable: true}];
const productGroups = [{key: 'size', name: 'Размер', type: 'text' as const, values}];
const badge = {
  id: 1,
  type: 'TEXT' as const,
  text: 'До воскресенья',
  align: 'UNDER_TITLE',
  backgroundColor: [],
};

it.each([
  ['next to the rating', 4.8, false],
  ['next to the volume', null, true],
])('shows a badge %s, even if a chip also shows the volume', async (_, score, isVolumeShown) => {
  const product = convertDtoToProduct(makeProductDTO({score, humanVolume: '500 мл', productGroups}));
  const page = document.createElement('div');
  await act(() =>
    createRoot(page).render(
      <ProductTitle
        product={getProductForRender(product, null)}
        productBadges={{underTitle: [badge]}}
        isQuantityDiscountShown={false}
        onNamePress={() => {}}
      />,
    ),
  );
  expect(page.textContent).toContain(badge.text);
  expect(page.textContent?.includes('500')).toBe(isVolumeShown);
});
