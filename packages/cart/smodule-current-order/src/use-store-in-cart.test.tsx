import {CartService, type StoreInCart} from '@lmco/cart-service';
import {createSignal} from '@lmco/core-runtime';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {useStoreInCart} from '../views';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const drawn: string[] = [];

const Card = ({id}: {readonly id: number}) => {
  drawn.push(`${id}: ${useStoreInCart(id)?.countItemsInBasketValue ?? 0}`);
  return null;
};

it('draws a store anew for its own goods alone', async () => {
  const holding = (count: number): StoreInCart => ({countInBasketValue: 10, countItemsInBasketValue: count});
  const cart = createSignal<ReadonlyMap<number, StoreInCart>>(new Map([[1, holding(1)]]));
  vi.spyOn(CartService, 'isEnabled', 'get').mockReturnValue(true);
  vi.spyOn(CartService, 'getStoreInfoMap').mockImplementation(() => cart.get());

  await act(() =>
    createRoot(document.createElement('div')).render([1, 2].map(id => <Card key={id} id={id} />)),
  );
  expect(drawn.splice(0)).toEqual(['1: 1', '2: 0']);
  await act(() => cart.set(new Map([1, 2].map(id => [id, holding(id === 1 ? 1 : 3)]))));
  expect(drawn.splice(0)).toEqual(['2: 3']);
  await act(() => cart.set(new Map()));
  expect(drawn).toEqual(['1: 0', '2: 0']);
});
