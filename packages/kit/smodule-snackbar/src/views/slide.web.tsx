import type {PointerEvent} from 'react';
import {useLayoutEffect, useRef} from 'react';
import {type SlideProps, SWIPE_DISTANCE} from './slide.types';

const HIDDEN_FRAME = {opacity: 0, transform: 'translateY(16px)'};

const animate = (element: HTMLElement, frames: Keyframe[], duration: number): Promise<unknown> => {
  const isReduced = window.matchMedia?.('(prefers-reduced-motion: reduce)').matches;
  if (isReduced || !element.animate) return Promise.resolve();
  return element.animate(frames, {duration, easing: 'cubic-bezier(.2, 0, 0, 1)', fill: 'forwards'}).finished;
};

/** React removes the element at once, so a copy of it fades out in its place. */
const animateCopyOut = (element: HTMLElement): void => {
  const {top, left, width} = element.getBoundingClientRect();
  // In a wide window the app is a frame in the middle, and fixed elements are positioned relative to that
  // frame.
  const frame = document.body.getBoundingClientRect();
  const copy = element.cloneNode(true) as HTMLElement;
  copy.inert = true;
  copy.style.cssText = `position: fixed; top: ${top - frame.top}px; left: ${left - frame.left}px; width: ${width}px; pointer-events: none`;
  document.body.append(copy);
  animate(copy, [{}, HIDDEN_FRAME], 160).finally(() => copy.remove());
};

/** Slides in from the bottom, follows a horizontal swipe, and fades out. */
export const Slide = ({isPressable, onSwipe, swipeDistance = SWIPE_DISTANCE, children}: SlideProps) => {
  const ref = useRef<HTMLDivElement>(null);
  const start = useRef<number>(undefined);
  const isSwiped = useRef(false);

  useLayoutEffect(() => {
    const element = ref.current;
    if (!element) return undefined;
    animate(element, [HIDDEN_FRAME, {opacity: 1, transform: 'none'}], 240).then(() => {
      for (const animation of element.getAnimations?.() ?? []) animation.cancel();
    });
    return () => {
      if (!isSwiped.current) animateCopyOut(element);
    };
  }, []);

  const moveTo = (shift: number) => {
    const {style} = ref.current!;
    style.transform = shift === 0 ? '' : `translateX(${shift}px)`;
    style.opacity = String(1 - Math.min(Math.abs(shift) / 300, 0.8));
  };
  const onPointerMove = (event: PointerEvent) => {
    if (start.current === undefined) return;
    const shift = event.clientX - start.current;
    // Capturing the pointer at once would swallow presses on buttons inside.
    if (Math.abs(shift) > 8) ref.current?.setPointerCapture(event.pointerId);
    moveTo(shift);
  };
  const onPointerEnd = (event: PointerEvent) => {
    if (start.current === undefined) return;
    const shift = event.clientX - start.current;
    start.current = undefined;
    if (event.type === 'pointercancel' || Math.abs(shift) < swipeDistance) {
      moveTo(0);
      return;
    }
    isSwiped.current = true;
    const away = {opacity: 0, transform: `translateX(${Math.sign(shift) * 430}px)`};
    animate(ref.current!, [{}, away], 160).then(onSwipe);
  };

  return (
    <div
      ref={ref}
      style={{touchAction: 'pan-y', pointerEvents: isPressable ? 'auto' : 'none'}}
      onPointerDown={event => {
        start.current = event.clientX;
      }}
      onPointerMove={onPointerMove}
      onPointerUp={onPointerEnd}
      onPointerCancel={onPointerEnd}
    >
      {children}
    </div>
  );
};
