import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {Text} from 'react-native';
import {expect, it, vi} from 'vitest';
import {SwipeToDelete} from './swipe-to-delete';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it('resets itself when a list reuses its row for another item', async () => {
  vi.useFakeTimers();
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const onDelete = vi.fn();
  const draw = (item: string, enabled = true) =>
    act(() =>
      root.render(
        <SwipeToDelete
          itemKey={item}
          enabled={enabled}
          deleteWithAnimation
          accessibilityLabel="Удалить"
          onDelete={() => onDelete(item)}
        >
          <Text>{item}</Text>
        </SwipeToDelete>,
      ),
    );
  const pressDelete = () => act(() => page.querySelector<HTMLElement>('[aria-label="Удалить"]')?.click());
  const height = () => (page.firstElementChild as HTMLElement).style.height;

  await draw('молоко');
  await pressDelete();
  await act(() => vi.advanceTimersByTime(1000));
  expect(onDelete.mock.calls).toEqual([['молоко']]);
  expect(height()).toBe('0px');

  await draw('хлеб');
  expect(height()).toBe('auto');
  await pressDelete();
  // The row was scrolled away and reused before its closing animation ended.
  await draw('сыр');
  await act(() => vi.advanceTimersByTime(1000));
  expect(onDelete).toHaveBeenCalledOnce();

  await draw('сыр', false);
  await pressDelete();
  await act(() => vi.advanceTimersByTime(1000));
  expect(onDelete).toHaveBeenCalledOnce();
  act(() => root.unmount());
  vi.useRealTimers();
});
