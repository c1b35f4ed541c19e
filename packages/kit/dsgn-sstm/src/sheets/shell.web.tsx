// Must be the first import: the bundler may drop an import without names if it follows one with names.
import './sheet-style.web';
import {useKeyboardHeight} from '@lmco/effects-device/views';
import {useEffect, useRef, useState} from 'react';
import {t} from '../late-texts';
import {useDismissal} from '../portal/use-dismissal';
import {useOutsidePress} from '../pressing/outside-press';
import {PressShield} from '../pressing/press-shield';
import {BottomSheetBackdrop} from './backdrop';
import {useDragDown} from './drag-down.web';
import type {ShellProps} from './shell.types';

/**
 * A sheet made with the browser's own features. The bottom sheet library is larger than the code of the whole
 * first screen.
 */
export const Shell = ({
  isInFront,
  isOpen,
  onClosed,
  label,
  backdropComponent: Backdrop = BottomSheetBackdrop,
  testID,
  hasOwnScroll = false,
  isOpenedAutomatically = false,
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
  const pressBeside = useOutsidePress(close);

  // Otherwise the focus would go to the screen below when it returns from the browser's toolbar.
  const isHeld = isInFront && !isLeaving;
  useEffect(() => {
    if (!isHeld) return undefined;
    const keepFocusInside = ({target}: FocusEvent) => {
      if (!(target instanceof Element) || target.closest('.sheet')) return;
      // A screen that has replaced the sheet's own screen.
      const isOther = target.matches('.page-body') && !target.contains(card.current);
      if (!isOther) card.current?.focus({preventScroll: true});
    };
    document.addEventListener('focusin', keepFocusInside);
    return () => document.removeEventListener('focusin', keepFocusInside);
  }, [isHeld]);

  // If the sheet has no title, its first heading becomes its label. Runs after each render, because the
  // content may change.
  useEffect(() => {
    const heading = label ? undefined : card.current?.querySelector('h1, h2, h3, [role="heading"]');
    if (heading?.textContent) card.current?.setAttribute('aria-label', heading.textContent);
  });

  // Moves the focus of the keyboard and the screen reader into the sheet, and restores it afterwards.
  useEffect(() => {
    if (!isInFront) return undefined;
    const opener = document.activeElement as HTMLElement | null;
    if (!card.current?.contains(opener)) card.current?.focus({preventScroll: true});
    return () => {
      // Don't restore the focus if the customer has already moved it to another element.
      const focused = document.activeElement;
      if (focused === document.body || card.current?.contains(focused))
        opener?.focus?.({preventScroll: true});
    };
  }, [isInFront]);

  const latest = useRef(onClosed);
  latest.current = onClosed;
  // A hidden sheet has no closing animation, so `onClosed` is called at once.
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
        className={`sheet-card${hasOwnScroll ? ' sheet-card-full' : ''}${isOpenedAutomatically ? ' sheet-unasked' : ''}`}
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
      {/* A closing sheet needs a new shield for the screen below it, and another one if it opens again. */}
      <PressShield key={String(isLeaving)} />
    </div>
  );
};
