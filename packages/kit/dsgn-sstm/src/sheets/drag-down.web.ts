import type {RefObject} from 'react';
import {useEffect, useRef} from 'react';
import {isPushedAway, RETURN_MS} from './push';

/** The distance in points that distinguishes a drag from a tap. */
const THRESHOLD = 6;

/** Whether the touch moves something inside the card, such as a list that isn't at its top, or a map. */
const isTaken = (target: EventTarget | null, card: HTMLElement): boolean => {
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

    const comeBack = () => {
      card.style.transform = '';
    };
    const begin = ({touches: [touch], timeStamp: time}: TouchEvent) => {
      if (touch) start = {x: touch.clientX, y: touch.clientY, time};
      isDrag = undefined;
      shift = 0;
    };
    const follow = (event: TouchEvent) => {
      const [touch] = event.touches;
      if (!touch || isDrag === false) return;
      const [right, down] = [touch.clientX - start.x, touch.clientY - start.y];
      if (isDrag === undefined) {
        if (Math.max(Math.abs(right), Math.abs(down)) < THRESHOLD) return;
        isDrag = latest.current !== undefined && down > Math.abs(right) && !isTaken(event.target, card);
        if (!isDrag) return;
        clearTimeout(returning);
        // No transition while the card follows the finger, only when it moves back.
        card.style.transitionDuration = '0s';
      }
      event.preventDefault();
      shift = Math.max(0, down);
      card.style.transform = `translateY(${shift}px)`;
    };
    const release = ({timeStamp}: TouchEvent) => {
      if (!isDrag) return;
      card.style.transitionDuration = '';
      if (isPushedAway(shift, card.offsetHeight, shift / (timeStamp - start.time))) {
        latest.current?.();
        returning = setTimeout(comeBack, RETURN_MS);
      } else comeBack();
    };

    // React adds passive touch listeners, which can't prevent the browser from scrolling.
    card.addEventListener('touchstart', begin, {passive: true});
    card.addEventListener('touchmove', follow, {passive: false});
    card.addEventListener('touchend', release);
    card.addEventListener('touchcancel', release);
    return () => {
      clearTimeout(returning);
      card.removeEventListener('touchstart', begin);
      card.removeEventListener('touchmove', follow);
      card.removeEventListener('touchend', release);
      card.removeEventListener('touchcancel', release);
    };
  }, [ref]);
};
