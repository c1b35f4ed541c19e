import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {InfoButton} from './info-button';
import {screenTouches} from './screen-touches';
import type {TooltipProps} from './tooltip';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

// Like the real one, it closes as soon as a touch begins anywhere.
vi.mock('./tooltip', () => ({
  Tooltip: ({isShow, text, onClose, children}: TooltipProps) => (
    <div onPointerDownCapture={isShow ? onClose : undefined}>
      {children}
      {isShow ? text : ''}
    </div>
  ),
}));

it('hides its explanation with the second press, however long it is, and shows it again with the third', () => {
  vi.useFakeTimers();
  const onOpen = vi.fn();
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  act(() => root.render(<InfoButton text="Почему" accessibilityLabel="О цене" onOpen={onOpen} />));
  const texts = [50, 700, 50].map(pressMs => {
    const button = page.querySelector<HTMLElement>('[aria-label="О цене"]')!;
    vi.advanceTimersByTime(1000);
    screenTouches.notify();
    act(() => button.dispatchEvent(new MouseEvent('pointerdown', {bubbles: true})));
    vi.advanceTimersByTime(pressMs);
    act(() => button.click());
    return page.textContent;
  });
  expect(texts).toEqual(['Почему', '', 'Почему']);
  expect(onOpen).toHaveBeenCalledTimes(2);
  act(() => root.unmount());
});
