import {convertDtoToProduct, makeProductDTO, type ProductDTO} from '@lmco/smodule-products';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import type {CartNode, NodeOf} from '../../nodes/node';
import {ENodeTypes} from '../../nodes/node';
import type {CartControls} from '../controls';
import {getLinePresentation} from '../line-info';
import {getFinalPosition} from './final-swipe-position';
import {ItemRow} from './item-row';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const makeProduct = (known: Partial<ProductDTO>) => convertDtoToProduct(makeProductDTO(known));

const makeNode = (known: Partial<ProductDTO>): NodeOf<ENodeTypes.SMALL_CART_ITEM> => {
  const product = makeProduct(known);
  return {
    uniqId: product.id,
    type: ENodeTypes.SMALL_CART_ITEM,
    size: 74,
    length: 74,
    corners: 'none',
    data: {
      product,
      productInStock: product.active,
      isCertificate: false,
      isLiked: false,
      isPickupItem: false,
      isLastPickupItemInStock: false,
      options: {isRTE: false, isAgeConfirmed: true, isCourierDelivery: true},
    },
  } satisfies CartNode;
};

it('lets the customer change the amount of an item, but only remove a sold out one', async () => {
  const page = document.createElement('div');
  const root = createRoot(page);
  const [open, addOne, removeOne, setPacks, type] = [vi.fn(), vi.fn(), vi.fn(), vi.fn(), vi.fn()];
  const keepEmptiedRow = vi.fn();
  const renderItem = (node: ReturnType<typeof makeNode>, packs = 2) =>
    act(() =>
      root.render(
        <ItemRow
          node={node}
          controls={{openProduct: open, keepEmptiedRow, trackRestored: vi.fn()} as unknown as CartControls}
          packs={packs}
          actions={{addOne, removeOne, setPacks}}
          isAgeConfirmed
          onAmountPress={type}
        />,
      ),
    );
  const pressButton = (label: RegExp) =>
    act(() =>
      [...page.querySelectorAll<HTMLElement>('button, [role="button"]')]
        .find(button => label.test(button.getAttribute('aria-label') ?? ''))!
        .click(),
    );

  const milk = makeNode({name: 'Молоко', price: 80, originalPrice: 100, discount: 20});
  await renderItem(milk);
  expect(page.textContent).toBe('Молоко160\u00a0₽200\u00a0₽2 шт');
  await pressButton(/^Добавить ещё: Молоко/);
  await pressButton(/^Убрать: Молоко/);
  await pressButton(/^В корзине 2 шт/);
  await pressButton(/^Молоко, в корзине 2 шт/);
  const calls = () => [addOne, removeOne, type, open, setPacks].map(({mock}) => mock.calls.length);
  expect(calls()).toEqual([1, 1, 1, 1, 0]);

  // The last pack can be restored in the same place.
  await renderItem(milk, 1);
  await pressButton(/^Убрать: Молоко/);
  expect(keepEmptiedRow).toHaveBeenCalledWith({uniqId: milk.uniqId, packs: 1});
  await renderItem(milk, 0);
  expect(page.textContent).toBe('МолокоВернуть');
  await pressButton(/^Вернуть в корзину: Молоко/);
  expect(setPacks.mock.calls).toEqual([[0], [1]]);

  await renderItem(makeNode({name: 'Огурцы', price: 99, active: false}));
  expect(page.textContent).toBe('ОгурцыУбрать');
  await pressButton(/^Убрать из корзины: Огурцы/);
  expect(setPacks).toHaveBeenCalledWith(0);
  await act(() => root.unmount());
});

it.each([
  [{price: 100, bmplValues: {'3': 80, '5': 70}}, 2, {total: 200, savingsPrice: 0}],
  [{price: 100, bmplValues: {'3': 80, '5': 70}}, 4, {total: 320, savingsPrice: 80}],
  [{price: 100, originalPrice: 100}, 0, {total: 100}],
  [
    {priceType: 'per_kilo', gramsPerUnit: 300, price: 50},
    1,
    {quantityLabel: '300 г', formattedQuantity: '300', formattedVolume: 'г'},
  ],
  [
    {priceType: 'per_kilo', gramsPerUnit: 300, price: 50},
    4,
    {quantityLabel: '1,2 кг', formattedQuantity: '1,2', formattedVolume: 'кг'},
  ],
] as const)('shows the price and the amount of %o, %i packs', (known, packs, shown) => {
  const product = makeProduct({originalPrice: known.price, ...known} as Partial<ProductDTO>);
  expect(getLinePresentation({packs}, product)).toMatchObject(shown);
});

it.each([
  ['a very short swipe', 20, 0, 0],
  ['a swipe over a quarter of the buttons', 50, 0, 168],
  ['a swipe beyond the buttons', 180, 0, 168],
  ['a swipe over more than half the screen', 200, 0, 'removed'],
  ['a very short swipe back', 140, 168, 168],
  ['a swipe back', 100, 168, 0],
] as const)('moves a swiped row to its final position after %s', (_, distance, startDistance, rest) => {
  expect(getFinalPosition({distance, startDistance, openDistance: 168, screenWidth: 390})).toBe(rest);
});
