import {closeTopLayer} from '@lmco/core-utils';
import {NavigationContext} from '@react-navigation/native';
import {act, type ContextType} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {useBackConfirmation} from './use-back-confirmation';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const Screen = ({leave, isKept}: {readonly leave: () => void; readonly isKept: boolean}) => {
  useBackConfirmation(leave, isKept);
  return null;
};

it('blocks "back" only if something would be lost, and only while its screen is on top', async () => {
  let isFocused = true;
  const listeners = new Set<() => void>();
  const addListener = (_: string, listener: () => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  };
  const navigation = {isFocused: () => isFocused, addListener} as unknown as ContextType<
    typeof NavigationContext
  >;
  const focus = (next: boolean) =>
    act(() => {
      isFocused = next;
      for (const listener of listeners) listener();
    });
  const leave = vi.fn();
  const root = createRoot(document.createElement('div'));
  const show = (isKept: boolean) =>
    act(() =>
      root.render(
        <NavigationContext value={navigation}>
          <Screen leave={leave} isKept={isKept} />
        </NavigationContext>,
      ),
    );

  await show(false);
  expect(closeTopLayer()).toBe(false);
  await show(true);
  expect(closeTopLayer()).toBe(true);
  await focus(false);
  expect(closeTopLayer()).toBe(false);
  await focus(true);
  expect(closeTopLayer()).toBe(true);
  expect(leave).toHaveBeenCalledTimes(2);
  await act(() => root.unmount());
  expect(closeTopLayer()).toBe(false);
});
