import {act, type ReactNode} from 'react';
import {createRoot} from 'react-dom/client';
import {afterEach, beforeEach, expect, it, vi} from 'vitest';
import {atom} from '../atom';
import {createAction, defineModel, pair, payload} from '../model';
import {createStoreService} from '../store';
import type {BoundModel} from './models';
import {bindWithModel, createStoreProvider} from './models';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const add = createAction('add', payload<number>());
type Adder = BoundModel<number, ReturnType<typeof add>>;

const root = atom<Readonly<Record<string, unknown>>>({});
const onEnd = vi.fn();
let current: Adder;

const Sum = bindWithModel(
  ({label, ...bound}: {label: string; start: number} & Adder) => {
    current = bound;
    return `${label} ${bound.state}`;
  },
  ({start}) =>
    defineModel({prefix: 'sum'})
      .init(() => pair(start, (_, addOnDispose) => addOnDispose(() => onEnd(start))))
      .update(on => [on(add, null, (sum, {data}) => pair(sum + data, []))])
      .build(),
  ({start}) => [start],
);
const Provider = createStoreProvider(createStoreService(root).createModel);

const host = document.createElement('div');
let page: ReturnType<typeof createRoot>;
const render = (view: ReactNode) => act(() => page.render(<Provider>{view}</Provider>));
beforeEach(() => {
  page = createRoot(host);
});
afterEach(() => act(() => page.unmount()));

it('runs a model while its component is mounted, and a new one when its properties change', () => {
  render(<Sum label="a" start={1} />);
  act(() => current.dispatch(add(5)));
  render(<Sum label="b" start={1} />);
  expect([host.textContent, onEnd.mock.calls]).toEqual(['b 6', []]);
  render(<Sum label="b" start={10} />);
  expect([host.textContent, onEnd.mock.calls, root.deref()]).toEqual(['b 10', [[1]], {sum: 10}]);
  render(null);
  expect([onEnd.mock.calls, root.deref()]).toEqual([[[1], [10]], {}]);
});
