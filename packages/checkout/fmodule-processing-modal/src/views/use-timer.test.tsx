import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {afterEach, expect, it, vi} from 'vitest';
import {formatTime, useTimer} from './use-timer';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
afterEach(() => vi.useRealTimers());

it.each([
  [-1, '00:00'],
  [59, '00:59'],
  [60, '01:00'],
  [3599, '59:59'],
  [6000, '100:00'],
])('formats %i seconds as %s', (seconds, text) => {
  expect(formatTime(seconds)).toBe(text);
});

const Timer = ({isActive}: {readonly isActive: boolean}) => useTimer(isActive);

it('pauses while it is inactive, and then catches up with the elapsed time', () => {
  vi.useFakeTimers();
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const show = (isActive: boolean) => act(() => root.render(<Timer isActive={isActive} />));
  const pass = (seconds: number) => act(() => vi.advanceTimersByTime(seconds * 1000));
  show(true);
  pass(10);
  expect(page.textContent).toBe('00:10');
  show(false);
  pass(20);
  expect(page.textContent).toBe('00:10');
  show(true);
  expect(page.textContent).toBe('00:30');
  pass(1);
  expect(page.textContent).toBe('00:31');
  act(() => root.unmount());
});
