import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {PressArea} from './press-area';
import {PressSurface} from './press-surface';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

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
