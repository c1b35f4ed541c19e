import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {ProductImageItem} from './product-image-item';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it('tries three times to load a photo, and also the next one in the same place', async () => {
  const page = document.createElement('div');
  const root = createRoot(page);
  const draw = (name: string) =>
    act(() => root.render(<ProductImageItem source={{uri: `https://img.test/${name}.webp`}} />));
  const photo = () => page.querySelector('img');
  const fail = () => act(() => photo()!.dispatchEvent(new Event('error')));

  await draw('first');
  const tries = new Set([photo()]);
  for (let attempt = 1; attempt < 3; attempt += 1) {
    await fail();
    tries.add(photo());
    expect(photo()?.src).toBe('https://img.test/first.webp');
  }
  // Each attempt is a new image element, because the browser doesn't load the old one again.
  expect(tries.size).toBe(3);
  await fail();
  expect(photo()?.src ?? '').not.toContain('first');

  await draw('second');
  await fail();
  expect(photo()?.src).toBe('https://img.test/second.webp');
});
