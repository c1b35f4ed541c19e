// First of all: the browser's build may leave out an import without names that follows one with names.
import './sheet-style.web';
import {useKeyboardHeight} from '@lmco/effects-device/views';
import {closeOnBack} from '@lmco/smodule-navigation';
import {useEffect, useRef, useState} from 'react';
import {t} from '../texts';
import {BottomSheetBackdrop} from './backdrop';
import {useDragDown} from './drag-down.web';
import type {ShellProps} from './shell.types';

/** A sheet of the page's own means: the library for phones would cost more than the whole first screen. */
export const Shell = ({
  isOpen,
  onClosed,
  label,
  backdropComponent: Backdrop = BottomSheetBackdrop,
  testID,
  header,
  children,
}: ShellProps) => {
  const card = useRef<HTMLDivElement>(null);
  const [isPushedAway, setPushedAway] = useState(false);
  const keyboardHeight = useKeyboardHeight();
  const isLeaving = !isOpen || isPushedAway;
  const close = () => setPushedAway(true);
  useDragDown(card, close);
  useEffect(() => (isLeaving ? undefined : closeOnBack(() => setPushedAway(true))), [isLeaving]);

  // The keyboard and the screen reader go into the sheet, and back to where they were.
  useEffect(() => {
    const opener = document.activeElement as HTMLElement | null;
    if (!card.current?.contains(opener)) card.current?.focus({preventScroll: true});
    return () => opener?.focus?.({preventScroll: true});
  }, []);

  return (
    <div className={isLeaving ? 'sheet sheet-leaving' : 'sheet'} style={{paddingBottom: keyboardHeight}}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: a second way to close, for the finger only */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the keyboard has Escape */}
      <div className="sheet-backdrop" onClick={close}>
        <Backdrop style={{position: 'absolute', inset: 0}} />
      </div>
      <div
        ref={card}
        className="sheet-card"
        role="dialog"
        aria-modal
        aria-label={label || t('accessibility.sheet')}
        data-testid={testID}
        tabIndex={-1}
        onKeyDown={event => {
          if (event.key !== 'Escape' || event.defaultPrevented) return;
          event.preventDefault();
          close();
        }}
        onBlur={({relatedTarget}) => {
          if (relatedTarget && !card.current?.contains(relatedTarget)) card.current?.focus();
        }}
        onAnimationEnd={event => {
          if (isLeaving && event.target === card.current) onClosed();
        }}
      >
        {header}
        {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard scrolls only what it can reach */}
        <div className="sheet-content" tabIndex={0}>
          {children}
        </div>
      </div>
    </div>
  );
};
