import {closeTopLayer} from '@lmco/core-utils';
import {NavigationContext} from '@react-navigation/native';
import {act, type ContextType} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {PortalHost} from '../portal/portal';
import {BottomSheet} from './bottom-sheet';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it('lies above all screens, and leaves "back" to the screen that shows', async () => {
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

  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  await act(() =>
    root.render(
      <>
        <main>
          <NavigationContext value={navigation}>
            <BottomSheet isVisible title="Оплата">
              <input />
            </BottomSheet>
          </NavigationContext>
        </main>
        <PortalHost />
      </>,
    ),
  );
  const sheet = () => page.querySelector<HTMLElement>('.sheet');
  expect(page.querySelector('main .sheet')).toBeNull();
  expect(sheet()?.style.display).toBe('');

  await focus(false);
  expect(sheet()?.style.display).toBe('none');
  expect(closeTopLayer()).toBe(false);

  await focus(true);
  // Fields keep their keys from what lies around them.
  const input = page.querySelector('input')!;
  input.addEventListener('keydown', event => event.stopPropagation());
  await act(() => input.dispatchEvent(new KeyboardEvent('keydown', {key: 'Escape', bubbles: true})));
  expect(sheet()?.className).toContain('sheet-leaving');
  act(() => root.unmount());
});

it('keeps the keyboard, also when it comes back from the browser’s own buttons', async () => {
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const draw = (isVisible: boolean) =>
    act(() =>
      root.render(
        <>
          <input />
          <div className="page-body" tabIndex={-1} />
          <BottomSheet isVisible={isVisible} title="Способ оплаты" />
        </>,
      ),
    );
  await draw(true);
  const below = page.querySelector('input')!;
  (document.activeElement as HTMLElement).blur();
  below.focus();
  expect(document.activeElement?.getAttribute('aria-label')).toBe('Способ оплаты');
  // But for a page that comes in the place of the sheet's own.
  const next = page.querySelector<HTMLElement>('.page-body')!;
  next.focus();
  expect(document.activeElement).toBe(next);

  await draw(false);
  below.focus();
  expect(document.activeElement).toBe(below);
  act(() => root.unmount());
});
