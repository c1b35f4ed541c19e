import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {ProductImages} from './product-images';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it('keeps the small photo if the large one fails to load', async () => {
  const page = document.createElement('div');
  const urls = ['mini', 'small', 'preview', 'product', 'original'].map(
    size => `https://img.test/${size}.webp`,
  );
  const [miniUrl = '', smallUrl = '', previewUrl = '', productUrl = '', originalUrl = ''] = urls;
  const images = [{miniUrl, smallUrl, previewUrl, productUrl, originalUrl}];
  const nothing = () => {};
  await act(() =>
    createRoot(page).render(
      <ProductImages images={images} height={300} onImageViewed={nothing} onFullImageToggled={nothing} />,
    ),
  );
  const photo = () => page.querySelector('img');
  const fail = () => act(() => photo()!.dispatchEvent(new Event('error')));
  expect(photo()?.src).toBe(productUrl);
  await fail();
  expect(photo()?.src).toBe(smallUrl);
  await fail();
  expect(photo()?.src).not.toContain('img.test');
});
