import {withResolvers} from '@lmco/core-utils';
// biome-ignore lint/style/noRestrictedImports: here React is to give up a drawing
import {act, Suspense, use} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {defineModule, next, regFeaturesLoader} from '../../index';
import {useSpawnAfterFeatures, useSpawnAfterMount} from '../../views';
import {tryLoadingLateFeatures} from '../late-features';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const onInit = vi.fn(() => next(0));
const end = vi.fn(() => []);
const asking = defineModule<number, never>({
  id: 'asking',
  init: onInit,
  update: () => next(0),
  onDispose: end,
});

const openGates: (() => void)[] = [];
const gates = [0, 1].map(() => new Promise<void>(open => openGates.push(open)));

const Row = () => {
  useSpawnAfterMount(asking);
  for (const gate of gates) use(gate);
  return 'row';
};

it('starts one instance when the component mounts, despite earlier renders, and disposes it on unmount', async () => {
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
    expect(onInit).not.toHaveBeenCalled();
    await act(async () => open());
  }
  expect([place.textContent, onInit.mock.calls.length]).toEqual(['row', 1]);
  act(() => root.unmount());
  expect(end).toHaveBeenCalledOnce();
});

const codes = [0, 1, 2].map(() => withResolvers<void>());
const disposeCalls = codes.map(() => vi.fn());
const spawn = vi.fn(async (i: number) => {
  await codes[i]!.promise;
  return [`instance ${i}`, {dispose: disposeCalls[i]!}] as const;
});
const Late = ({i}: {readonly i: number}) => String(useSpawnAfterFeatures(() => spawn(i), i));

it('spawns after all features have loaded, only for the current key, and disposes with the component', async () => {
  const place = document.createElement('div');
  const root = createRoot(place);
  const draw = (i: number) => act(async () => root.render(<Late i={i} />));
  regFeaturesLoader(async () => {});
  await draw(0);
  await draw(1);
  expect(spawn).not.toHaveBeenCalled();
  await act(tryLoadingLateFeatures);
  expect(spawn.mock.calls).toEqual([[1]]);

  // The code also arrives for a component that has switched to another key since.
  await draw(2);
  await act(async () => codes[2]!.resolve());
  await act(async () => codes[1]!.resolve());
  expect(place.textContent).toBe('instance 2');
  expect(disposeCalls.map(({mock}) => mock.calls.length)).toEqual([0, 1, 0]);

  await draw(0);
  expect(disposeCalls[2]).toHaveBeenCalledOnce();
  await act(async () => codes[0]!.reject(new TypeError('Failed to fetch')));
  expect(place.textContent).toBe('null');
});
