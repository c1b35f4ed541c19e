/*
 * Drives the hook through a real React root with fake timers, recording callbacks in `calls` and
 * the latest result in `shower`. The steps build on each other, so their order matters.
 */
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {useShower} from './use-shower';

// React warns about `act` unless this global flag is set.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const calls: string[] = [];
let shower: ReturnType<typeof useShower> | undefined;
const Modal = () => {
  shower = useShower(
    undefined,
    () => calls.push('shown'),
    () => calls.push('hiding'),
  );
  return null;
};

it('keeps a modal mounted during its closing animation, and longer if it is shown again', () => {
  vi.useFakeTimers();
  const root = createRoot(document.createElement('div'));
  const after = (milliseconds: number, change?: () => void) => {
    act(() => {
      change?.();
      vi.advanceTimersByTime(milliseconds);
    });
    return shower?.[0];
  };
  act(() => root.render(<Modal />));
  const [isVisible, show, hide] = shower!;
  expect(isVisible).toBe(false);

  expect(after(0, show)).toBe(true);
  expect(calls).toEqual([]);
  after(1);
  expect(calls).toEqual(['shown']);

  // At 499 ms the 500 ms closing timer is still pending. The next `show` clears it, so even 1000
  // ms later the modal is visible.
  expect(after(499, hide)).toBe(true);
  expect(calls).toEqual(['shown', 'hiding']);
  expect(after(1000, show)).toBe(true);

  expect(after(500, hide)).toBe(false);
  vi.useRealTimers();
});
