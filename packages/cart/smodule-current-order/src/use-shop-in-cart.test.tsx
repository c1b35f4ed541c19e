import {CartService, type StoreInCart} from '@lmco/cart-service';
import {createSignal} from '@lmco/core-runtime';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {useShopInCart} from '../views';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const renderedCards: string[] = [];

/** Store 11 belongs to retailer 1, and store 21 to retailer 2. */
const Card = ({storeId}: {readonly storeId: number}) => {
  const shop = String(storeId)[0]!;
  renderedCards.push(`${shop}: ${useShopInCart(storeId, shop)?.countItemsInBasketValue ?? 0}`);
  return null;
};

it('re-renders only when products of its own retailer change, whichever store they come from', async () => {
  const cart = createSignal<ReadonlyMap<number, StoreInCart>>(new Map());
  const setCartCounts = (counts: Readonly<Record<number, number>>) =>
    act(() =>
      cart.set(
        new Map(
          Object.entries(counts).map(([id, count]) => [
            Number(id),
            {countInBasketValue: 10, countItemsInBasketValue: count},
          ]),
        ),
      ),
    );
  vi.spyOn(CartService, 'isEnabled', 'get').mockReturnValue(true);
  vi.spyOn(CartService, 'getStoreInfoMap').mockImplementation(() => cart.get());
  // The server hasn't returned the retailer of store 21 yet.
  vi.spyOn(CartService, 'getRetailerByStoreId').mockImplementation(id =>
    id === '21' ? null : ({id: String(id)[0]} as never),
  );

  await setCartCounts({11: 1});
  await act(() =>
    createRoot(document.createElement('div')).render([11, 21].map(id => <Card key={id} storeId={id} />)),
  );
  expect(renderedCards.splice(0)).toEqual(['1: 1', '2: 0']);
  await setCartCounts({11: 1, 21: 3});
  expect(renderedCards.splice(0)).toEqual(['2: 3']);
  await setCartCounts({11: 1, 15: 2, 21: 3});
  expect(renderedCards.splice(0)).toEqual(['1: 3']);
  await setCartCounts({});
  expect(renderedCards).toEqual(['1: 0', '2: 0']);
});
