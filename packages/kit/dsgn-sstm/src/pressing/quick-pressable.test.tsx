import {act, useLayoutEffect, useRef} from 'react';
import {createRoot} from 'react-dom/client';
import type {View} from 'react-native';
import {expect, it, vi} from 'vitest';
import {PressArea, type PressAreaProps} from './press-area';
import {PressSurface} from './press-surface';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

/** Is pressed as soon as the page shows it enabled. Other effects wait until the browser is less busy. */
const ButtonPressedAtOnce = (props: PressAreaProps) => {
  const {isDisabled} = props;
  const button = useRef<View>(null);
  useLayoutEffect(() => {
    if (!isDisabled) (button.current as unknown as HTMLButtonElement).click();
  }, [isDisabled]);
  return <PressArea {...props} ref={button} />;
};

it.each([
  ['a button', {}],
  ['a button with a long press', {onLongPress: () => {}}],
])('handles presses on %s without pressing the card, and ignores them while disabled', async (_, watched) => {
  const [card, add] = [vi.fn(), vi.fn()];
  const box = document.createElement('div');
  document.body.append(box);
  const root = createRoot(box);
  const draw = (isDisabled: boolean) =>
    act(() =>
      root.render(
        <PressSurface onPress={card}>
          <PressArea {...watched} aria-label="В корзину" isDisabled={isDisabled} onPress={add} />
        </PressSurface>,
      ),
    );
  const find = () => box.querySelector<HTMLButtonElement>('button[aria-label="В корзину"]')!;
  await draw(false);
  expect(find().tabIndex).toBe(0);
  await act(() => find().click());
  await draw(true);
  expect([find().disabled, find().tabIndex]).toEqual([true, -1]);
  await act(() => find().click());
  expect([add.mock.calls.length, card.mock.calls.length]).toEqual([1, 0]);
  await act(() => root.unmount());
});

it.each([
  ['a button', {}],
  ['a button with a long press', {onLongPress: () => {}}],
])('handles a press on %s that has just been enabled', async (_, watched) => {
  const onPress = vi.fn();
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  for (const isDisabled of [true, false])
    await act(() =>
      root.render(<ButtonPressedAtOnce {...watched} isDisabled={isDisabled} onPress={onPress} />),
    );
  expect(onPress).toHaveBeenCalledTimes(1);
  await act(() => root.unmount());
});
