import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {defineModule, getSupervisor, next, regModuleDefinition} from '../../index';
import {type BoundProps, connect, useSignalSelector, useSpawnedModule} from '../../views';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

type Prices = Readonly<Record<string, number>>;

const shop = defineModule<Prices, Prices>({
  id: 'shop',
  init: () => next({milk: 89, bread: 45}),
  update: prices => next(prices),
});
regModuleDefinition(shop);
const [id, handle] = getSupervisor().spawn(shop);

let drawings = 0;
const Row = ({product}: {product: string}) => {
  drawings++;
  const {state: price} = useSignalSelector(handle, prices => prices[product]);
  const [same] = useSpawnedModule<Prices, Prices, number | undefined>(id, prices => prices[product]);
  return `${product} ${price} ${same}`;
};

it('selects with the current props when a list reuses its row for another product', async () => {
  const page = document.createElement('div');
  const root = createRoot(page);

  await act(() => root.render(<Row product="milk" />));
  expect(page.textContent).toBe('milk 89 89');
  await act(() => root.render(<Row product="bread" />));
  expect(page.textContent).toBe('bread 45 45');

  drawings = 0;
  await act(() => handle.dispatch({milk: 99, bread: 45}));
  expect(drawings).toBe(0);
  await act(() => handle.dispatch({milk: 99, bread: 50}));
  expect(page.textContent).toBe('bread 50 50');
  await act(() => root.unmount());
});

it('re-renders a connected component only if the selected values change', async () => {
  let drawn = 0;
  const Milk = connect(
    shop,
    ({state}: BoundProps<{milk: number | undefined}, Prices>) => {
      drawn++;
      return state.milk;
    },
    ({milk}) => ({milk}),
  );
  const page = document.createElement('div');
  const root = createRoot(page);
  await act(() => handle.dispatch({milk: 99, bread: 50}));
  await act(() => root.render(<Milk instanceID={id} />));
  drawn = 0;
  await act(() => handle.dispatch({milk: 99, bread: 60}));
  expect(drawn).toBe(0);
  await act(() => handle.dispatch({milk: 89, bread: 60}));
  expect(page.textContent).toBe('89');
  await act(() => root.unmount());
});
