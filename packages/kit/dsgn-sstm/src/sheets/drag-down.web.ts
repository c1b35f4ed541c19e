import type {RefObject} from 'react';
import {useEffect, useRef} from 'react';
import {isPushedAway, RETURN_MS} from './closing-drag';

/** The distance in points that distinguishes a drag from a tap. */
const MIN_DRAG_DISTANCE = 6;

/** Whether the touch moves something inside the card, such as a list that isn't at its top, or a map. */
const isUsedByContent = (target: EventTarget | null, card: HTMLElement): boolean => {
  for (
    let element = target as HTMLElement | null;
    element && element !== card;
    element = element.parentElement
  )
    if (element.scrollTop > 0 || getComputedStyle(element).touchAction === 'none') return true;
  return false;
};

/** Lets the customer close a card by dragging it down. Scrolled content must first be back at its top. */
export const useDragDown = (
  ref: RefObject<HTMLElement | null>,
  onPushedAway: (() => void) | undefined,
): void => {
  const latest = useRef(onPushedAway);
  latest.current = onPushedAway;
  useEffect(() => {
    const card = ref.current;
    if (!card) return undefined;
    let start = {x: 0, y: 0, time: 0};
    let isDrag: boolean | undefined;
    let shift = 0;
    let returning: ReturnType<typeof setTimeout> | undefined;

    const moveBack = () => {
      card.style.transform = '';
    };
    const onTouchStart = ({touches: [touch], timeStamp: time}: TouchEvent) => {
      if (touch) start = {x: touch.clientX, y: touch.clientY, time};
      isDrag = undefined;
      shift = 0;
    };
    const onTouchMove = (event: TouchEvent) => {
      const [touch] = event.touches;
      if (!touch || isDrag === false) return;
      const [right, down] = [touch.clientX - start.x, touch.clientY - start.y];
      if (isDrag === undefined) {
        if (Math.max(Math.abs(right), Math.abs(down)) < MIN_DRAG_DISTANCE) return;
        isDrag =
          latest.current !== undefined && down > Math.abs(right) && !isUsedByContent(event.target, card);
        if (!isDrag) return;
        clearTimeout(returning);
        // No transition while the card follows the finger, only when it moves back.
        card.style.transitionDuration = '0s';
      }
      event.preventDefault();
      shift = Math.max(0, down);
      card.style.transform = `translateY(${shift}px)`;
    };
    const onTouchEnd = ({timeStamp}: TouchEvent) => {
      if (!isDrag) return;
      card.style.transitionDuration = '';
      if (isPushedAway(shift, card.offsetHeight, shift / (timeStamp - start.time))) {
        latest.current?.();
        returning = setTimeout(moveBack, RETURN_MS);
      } else moveBack();
    };

    // React adds passive touch listeners, which can't prevent the browser from scrolling.
    card.addEventListener('touchstart', onTouchStart, {passive: true});
    card.addEventListener('touchmove', onTouchMove, {passive: false});
    card.addEventListener('touchend', onTouchEnd);
    card.addEventListener('touchcancel', onTouchEnd);
    return () => {
      clearTimeout(returning);
      card.removeEventListener('touchstart', onTouchStart);
      card.removeEventListener('touchmove', onTouchMove);
      card.removeEventListener('touchend', onTouchEnd);
      card.removeEventListener('touchcancel', onTouchEnd);
    };
  }, [ref]);
};
