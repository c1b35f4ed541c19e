import type {CSSProperties} from 'react';
import {useEffect, useState} from 'react';

/** The second half of a double tap comes within this time, and meets the same place. */
const DOUBLE_TAP_MS = 350;
const FINGER = 64;

let lastPress: CSSProperties | undefined;
document.addEventListener(
  'pointerdown',
  ({clientX, clientY}) => {
    const inset = `${clientY - FINGER / 2}px auto auto ${clientX - FINGER / 2}px`;
    lastPress = {position: 'fixed', zIndex: 1, inset, width: FINGER, height: FINGER};
  },
  true,
);

/**
 * For what opens by a press: while it is new, the place of that press stays covered. The second half of a double tap
 * would else answer a question that nobody has read yet. Whoever presses another place means what they see there.
 */
export const PressShield = () => {
  const [place, setPlace] = useState(lastPress);
  useEffect(() => {
    const timer = setTimeout(() => setPlace(undefined), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, []);
  return place ? <div style={place} /> : null;
};
