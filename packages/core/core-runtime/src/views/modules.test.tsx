// biome-ignore lint/style/noRestrictedImports: here React is to give up a drawing
import {act, Suspense, use} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {defineModule, next} from '../../index';
import {useSpawnOnceShown} from '../../views';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const begin = vi.fn(() => next(0));
const end = vi.fn(() => []);
const asking = defineModule<number, never>({
  id: 'asking',
  init: begin,
  update: () => next(0),
  onDispose: end,
});

const openGates: (() => void)[] = [];
const gates = [0, 1].map(() => new Promise<void>(open => openGates.push(open)));

const Row = () => {
  useSpawnOnceShown(asking);
  for (const gate of gates) use(gate);
  return 'row';
};

it('starts an instance with the view, however often that was drawn before, and ends both together', async () => {
  const place = document.createElement('div');
  const root = createRoot(place);
  await act(async () =>
    root.render(
      <Suspense>
        <Row />
      </Suspense>,
    ),
  );
  for (const open of openGates) {
    expect(begin).not.toHaveBeenCalled();
    await act(async () => open());
  }
  expect([place.textContent, begin.mock.calls.length]).toEqual(['row', 1]);
  act(() => root.unmount());
  expect(end).toHaveBeenCalledOnce();
});
