import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {screenTouches} from '../tooltips/screen-touches';
import {useSwapAfterPress} from './use-swap-after-press';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const Page = ({goods}: {readonly goods?: string}) => useSwapAfterPress(goods ?? 'Поиск', goods !== undefined);

it('shows new content at once, but not during a press', () => {
  vi.useFakeTimers({now: 10_000});
  const place = document.createElement('div');
  const root = createRoot(place);
  const draw = (goods?: string) => act(() => root.render(<Page goods={goods} />));
  const wait = (milliseconds: number) => act(() => vi.advanceTimersByTime(milliseconds));
  draw();
  wait(1000);
  draw('Томаты');
  expect(place.textContent).toBe('Томаты');

  screenTouches.notify();
  draw();
  wait(200);
  expect(place.textContent).toBe('Томаты');
  screenTouches.notify();
  wait(200);
  expect(place.textContent).toBe('Томаты');
  wait(300);
  expect(place.textContent).toBe('Поиск');
  act(() => root.unmount());
  vi.useRealTimers();
});
