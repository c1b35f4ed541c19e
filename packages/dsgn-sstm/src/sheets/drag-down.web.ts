import type {RefObject} from 'react';
import {useEffect, useRef} from 'react';

/** Points that tell a drag from a tap. */
const THRESHOLD = 6;
/** A sheet pushed by this part of its height, or faster than this many points in a millisecond, closes. */
const FAR = 0.3;
const FAST = 0.5;

const isScrolled = (target: EventTarget | null, card: HTMLElement): boolean => {
  for (
    let element = target as HTMLElement | null;
    element && element !== card;
    element = element.parentElement
  )
    if (element.scrollTop > 0) return true;
  return false;
};

/** Lets a finger push the sheet down. Content that is scrolled goes back to its top first. */
export const useDragDown = (ref: RefObject<HTMLElement | null>, onPushedAway: () => void): void => {
  const latest = useRef(onPushedAway);
  latest.current = onPushedAway;
  useEffect(() => {
    const card = ref.current;
    if (!card) return undefined;
    let start = {x: 0, y: 0, time: 0};
    let isDrag: boolean | undefined;
    let shift = 0;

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
        isDrag = down > Math.abs(right) && !isScrolled(event.target, card);
        card.classList.toggle('sheet-dragged', isDrag);
        if (!isDrag) return;
      }
      event.preventDefault();
      shift = Math.max(0, down);
      card.style.transform = `translateY(${shift}px)`;
    };
    const release = ({timeStamp}: TouchEvent) => {
      if (!isDrag) return;
      card.classList.remove('sheet-dragged');
      if (shift > card.offsetHeight * FAR || shift / (timeStamp - start.time) > FAST) latest.current();
      else card.style.transform = '';
    };

    // React's own handlers can't keep the browser from scrolling.
    card.addEventListener('touchstart', begin, {passive: true});
    card.addEventListener('touchmove', follow, {passive: false});
    card.addEventListener('touchend', release);
    card.addEventListener('touchcancel', release);
    return () => {
      card.removeEventListener('touchstart', begin);
      card.removeEventListener('touchmove', follow);
      card.removeEventListener('touchend', release);
      card.removeEventListener('touchcancel', release);
    };
  }, [ref]);
};
