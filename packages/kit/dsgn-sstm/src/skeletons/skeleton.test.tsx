import {Config} from '@lmco/core-config';
import {NavigationContext} from '@react-navigation/native';
import {act, type ContextType} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {Rectangle} from './shapes';
import {Skeleton} from './skeleton';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
vi.mock('./sweep', () => ({Sweep: () => <i />}));

const render = () => {
  const listeners = new Set<() => void>();
  let isFocused = true;
  const navigation = {
    isFocused: () => isFocused,
    addListener: (_: string, listener: () => void) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  } as unknown as ContextType<typeof NavigationContext>;
  const box = document.createElement('div');
  const root = createRoot(box);
  act(() =>
    root.render(
      <NavigationContext value={navigation}>
        <Skeleton>
          <Rectangle width={10} height={10} />
        </Skeleton>
      </NavigationContext>,
    ),
  );
  const setFocused = (next: boolean) =>
    act(() => {
      isFocused = next;
      for (const listener of listeners) listener();
    });
  return {box, setFocused};
};

it('stops the shimmer but keeps its shapes while another screen is focused', () => {
  const {box, setFocused} = render();
  const look = () => [box.children.length, box.querySelectorAll('i').length];
  expect(look()).toEqual([2, 1]);
  setFocused(false);
  expect(look()).toEqual([2, 0]);
  setFocused(true);
  expect(look()).toEqual([2, 1]);
});

it('renders nothing in builds for automated tests', () => {
  const {IS_AUTOTEST} = Config;
  Object.assign(Config, {IS_AUTOTEST: true});
  expect(render().box.innerHTML).toBe('');
  Object.assign(Config, {IS_AUTOTEST});
});
