import {convertDtoToProduct, makeProductDTO, type Product} from '@lmco/smodule-products';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {useKnownProduct} from './use-known';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

type Answer = Product | undefined;

let known: Answer;
const Page = ({card, answer}: {readonly card: Product; readonly answer: Answer}) => {
  known = useKnownProduct(card, answer);
  return null;
};

/** Opens the screen from the card with these responses, and returns the product that it shows in the end. */
const open = async (card: Product, ...answers: readonly Answer[]): Promise<Answer> => {
  const root = createRoot(document.createElement('div'));
  for (const answer of [undefined, ...answers])
    await act(() => root.render(<Page card={card} answer={answer} />));
  await act(() => root.unmount());
  return known;
};

it('remembers the variants of a product that was opened from the same card before', async () => {
  const card = convertDtoToProduct(makeProductDTO({id: 1, price: 99}));
  const productGroups = [{key: 'size', name: 'Размер', type: 'text' as const, values: []}];
  const loaded = convertDtoToProduct(makeProductDTO({id: 1, price: 89, productGroups}));

  expect((await open(card, loaded))?.productGroups).toBeUndefined();
  // The price comes from the card, which may have been updated since.
  expect(await open(card)).toMatchObject({productGroups, price: 99});
  expect((await open({...card}))?.productGroups).toBeUndefined();
});
