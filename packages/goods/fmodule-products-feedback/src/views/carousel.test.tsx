import {regModuleDefinition} from '@lmco/core-runtime';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {productsFeedback} from '../ids';
import {moduleDefinition} from '../module';
import {ProductsFeedbackCarousel} from './products-feedback-carousel';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

regModuleDefinition(moduleDefinition);

it('names the photo of a product for screen readers, even if the response lacks its title', async () => {
  const [id, handle] = await productsFeedback.spawn({
    items: [
      {sku: 'kefir', storeId: 1, offerId: 5, title: 'Кефир'},
      {sku: 'bread', storeId: 1, offerId: 6, title: null},
    ],
  });
  const body = document.body.appendChild(document.createElement('div'));
  const root = createRoot(body);
  await act(async () => root.render(<ProductsFeedbackCarousel instanceID={id} />));
  const photos = [...body.querySelectorAll('[role=button]')];
  expect(photos.map(photo => photo.getAttribute('aria-label'))).toEqual(['Кефир', 'Открыть товар']);
  await act(async () => root.unmount());
  handle.dispose();
});

it('asks for a rating if there is none yet, otherwise for a review', async () => {
  const product = {sku: 'sku', storeId: 1};
  const [id, handle] = await productsFeedback.spawn({
    items: [
      {...product, offerId: 5, title: 'Кефир'},
      {...product, offerId: 6, title: 'Хлеб', score: 4},
    ],
  });
  const body = document.body.appendChild(document.createElement('div'));
  const root = createRoot(body);
  await act(async () => root.render(<ProductsFeedbackCarousel instanceID={id} />));
  expect(body.textContent).toContain('Как вам товар?');
  expect(body.querySelectorAll('[role=radio]')).toHaveLength(5);
  expect(body.textContent).toContain('Написать отзыв');
  await act(async () => root.unmount());
  handle.dispose();
});
