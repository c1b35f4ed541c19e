import {convertDtoToProduct, makeProductDTO, type ProductDTO} from '@lmco/smodule-products';
import '../../../shops/smodule-stores-map/register';
import {act, type ReactNode} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {GoodsCard} from './views/goods-card';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const setUp = () => {
  const page = document.createElement('div');
  document.body.replaceChildren(page);
  const root = createRoot(page);
  const buttons = () => [...page.querySelectorAll<HTMLElement>('button, [role="button"]')];
  return {
    page,
    draw: (view: ReactNode) => act(() => root.render(view)),
    find: (label: RegExp) => buttons().find(button => label.test(button.getAttribute('aria-label') ?? '')),
  };
};

const make = (known: Partial<ProductDTO> = {}) => convertDtoToProduct(makeProductDTO(known));
const address = 'https://img.test/size-360/wine.webp';
const photo = {
  miniUrl: address,
  smallUrl: address,
  previewUrl: address,
  productUrl: address,
  originalUrl: address,
};

it('keeps the plus in the same place while the product is added to the cart', async () => {
  const {page, draw, find} = setUp();
  const product = make();
  const [open, add, remove] = [vi.fn(), vi.fn(), vi.fn()];
  const card = (packs: number) => (
    <GoodsCard product={product} packs={packs} onPress={open} onPlusPress={add} onMinusPress={remove} />
  );
  await draw(card(0));
  const plus = find(/^Добавить в корзину: Молоко$/)!;
  await act(() => plus.click());
  await draw(card(1));
  expect(find(/^Добавить ещё: Молоко$/)).toBe(plus);
  await act(() => plus.click());
  await act(() => find(/^Убрать: Молоко$/)!.click());
  expect([open, add, remove].map(({mock}) => mock.calls)).toEqual([[], [[product], [product]], [[product]]]);

  // A sold-out product can only be removed from the cart.
  const soldOut = make({active: false});
  await draw(<GoodsCard product={soldOut} packs={1} />);
  expect([find(/^Добавить/), find(/^Убрать/)]).toEqual([undefined, expect.anything()]);
  await draw(<GoodsCard product={soldOut} />);
  expect(page.textContent).toContain('Закончился');
  expect(find(/корзин|^Убрать/)).toBeUndefined();
});

it('counts a double tap on the price as one press', async () => {
  const {draw, find} = setUp();
  const [add, type] = [vi.fn(), vi.fn()];
  const product = make();
  const card = (packs: number) => (
    <GoodsCard product={product} packs={packs} onPlusPress={add} onAmountPress={type} />
  );
  await draw(card(0));
  vi.useFakeTimers({toFake: ['Date']});
  await act(() => find(/^Добавить в корзину/)!.click());
  await draw(card(1));
  await act(() => find(/изменить количество/)!.click());
  expect([add, type].map(({mock}) => mock.calls.length)).toEqual([1, 0]);
  vi.advanceTimersByTime(400);
  await act(() => find(/изменить количество/)!.click());
  expect(type).toHaveBeenCalledTimes(1);
  vi.useRealTimers();
});

it('blurs the photo of wine until the age is confirmed', async () => {
  const {page, draw} = setUp();
  const wine = make({adult: true, images: [photo]});
  const shown = () => page.querySelector('img')?.getAttribute('src');
  await draw(<GoodsCard product={wine} />);
  expect(shown()).toMatch(/size-360-blur/);
  expect(page.textContent).toContain('18+');
  await draw(<GoodsCard product={wine} isAgeConfirmed />);
  expect(shown()).not.toMatch(/blur/);
  expect(page.textContent).not.toContain('18+');
});
