import {DOUBLE_PRESS_MS} from '@lmco/core-utils';
import type {CSSProperties} from 'react';
import {useEffect, useState} from 'react';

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
 * For content that opens after a press. At first, the place of that press stays covered, because the second
 * half of a double tap would otherwise answer a question that the customer hasn't read. Presses elsewhere
 * work at once.
 */
export const PressShield = () => {
  const [place, setPlace] = useState(lastPress);
  useEffect(() => {
    const timer = setTimeout(() => setPlace(undefined), DOUBLE_PRESS_MS);
    return () => clearTimeout(timer);
  }, []);
  return place ? <div style={place} /> : null;
};
