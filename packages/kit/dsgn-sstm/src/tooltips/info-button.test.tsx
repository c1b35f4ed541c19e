import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {InfoButton} from './info-button';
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

it('hides its explanation with the second press, and shows it again with the third', () => {
  const clock = vi.spyOn(Date, 'now');
  const onOpen = vi.fn();
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  act(() => root.render(<InfoButton text="Почему" accessibilityLabel="О цене" onOpen={onOpen} />));
  const texts = [1000, 3000, 5000].map(time => {
    clock.mockReturnValue(time);
    const button = page.querySelector<HTMLElement>('[aria-label="О цене"]')!;
    act(() => button.dispatchEvent(new MouseEvent('pointerdown', {bubbles: true})));
    act(() => button.click());
    return page.textContent;
  });
  expect(texts).toEqual(['Почему', '', 'Почему']);
  expect(onOpen).toHaveBeenCalledTimes(2);
  act(() => root.unmount());
});
