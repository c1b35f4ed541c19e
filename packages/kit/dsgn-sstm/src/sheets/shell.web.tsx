// First of all: the browser's build may leave out an import without names that follows one with names.
import './sheet-style.web';
import {useKeyboardHeight} from '@lmco/effects-device/views';
import {useEffect, useRef, useState} from 'react';
import {useDismissal} from '../portal/use-dismissal';
import {usePressBeside} from '../pressing/beside';
import {PressShield} from '../pressing/press-shield';
import {t} from '../texts';
import {BottomSheetBackdrop} from './backdrop';
import {useDragDown} from './drag-down.web';
import type {ShellProps} from './shell.types';

/** A sheet of the page's own means: the library for phones would cost more than the whole first screen. */
export const Shell = ({
  isInFront,
  isOpen,
  onClosed,
  label,
  backdropComponent: Backdrop = BottomSheetBackdrop,
  testID,
  hasOwnScroll = false,
  isUnasked = false,
  header,
  children,
}: ShellProps) => {
  const card = useRef<HTMLDivElement>(null);
  const [isPushedAway, setPushedAway] = useState(false);
  const keyboardHeight = useKeyboardHeight();
  const isLeaving = !isOpen || isPushedAway;
  const close = () => setPushedAway(true);
  useDragDown(card, close);
  useDismissal(isLeaving || !isInFront ? undefined : close);
  const pressBeside = usePressBeside(close);

  // Whoever comes back from the browser's own buttons would else be in the page below.
  const isHeld = isInFront && !isLeaving;
  useEffect(() => {
    if (!isHeld) return undefined;
    const hold = ({target}: FocusEvent) => {
      if (!(target instanceof Element) || target.closest('.sheet')) return;
      // A page that has come in the place of the sheet's own.
      const isOther = target.matches('.page-body') && !target.contains(card.current);
      if (!isOther) card.current?.focus({preventScroll: true});
    };
    document.addEventListener('focusin', hold);
    return () => document.removeEventListener('focusin', hold);
  }, [isHeld]);

  // Without a title of its own the sheet is called what stands on it in large letters, now or after its next step.
  useEffect(() => {
    const heading = label ? undefined : card.current?.querySelector('h1, h2, h3, [role="heading"]');
    if (heading?.textContent) card.current?.setAttribute('aria-label', heading.textContent);
  });

  // The keyboard and the screen reader go into the sheet, and back to where they were.
  useEffect(() => {
    if (!isInFront) return undefined;
    const opener = document.activeElement as HTMLElement | null;
    if (!card.current?.contains(opener)) card.current?.focus({preventScroll: true});
    return () => {
      // Whoever has pressed something else while the sheet went away is there already.
      const focused = document.activeElement;
      if (focused === document.body || card.current?.contains(focused))
        opener?.focus?.({preventScroll: true});
    };
  }, [isInFront]);

  const latest = useRef(onClosed);
  latest.current = onClosed;
  // Nothing moves that isn't drawn.
  useEffect(() => {
    if (isLeaving && !isInFront) latest.current();
  }, [isLeaving, isInFront]);

  return (
    <div
      className={isLeaving ? 'sheet sheet-leaving' : 'sheet'}
      style={{paddingBottom: keyboardHeight, display: isInFront ? undefined : 'none'}}
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: a second way to close, for the finger only */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the keyboard has Escape */}
      <div className="sheet-backdrop" onClick={pressBeside}>
        <Backdrop style={{position: 'absolute', inset: 0}} />
      </div>
      <div
        ref={card}
        className={`sheet-card${hasOwnScroll ? ' sheet-card-full' : ''}${isUnasked ? ' sheet-unasked' : ''}`}
        role="dialog"
        aria-modal
        aria-label={label || t('accessibility.sheet')}
        data-testid={testID}
        tabIndex={-1}
        onAnimationEnd={event => {
          if (isLeaving && event.target === card.current) onClosed();
        }}
      >
        {header}
        {hasOwnScroll ? (
          <div className="sheet-list">{children}</div>
        ) : (
          // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard scrolls only what it can reach
          <div className="sheet-content" tabIndex={0}>
            {children}
          </div>
        )}
      </div>
      <PressShield />
    </div>
  );
};
