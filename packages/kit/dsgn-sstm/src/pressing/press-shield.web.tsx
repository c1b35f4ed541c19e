import {DOUBLE_PRESS_MS} from '@lmco/core-utils';
import type {CSSProperties} from 'react';
import {useEffect, useState} from 'react';

const FINGER_SIZE = 64;

let lastPress: CSSProperties | undefined;
document.addEventListener(
  'pointerdown',
  ({clientX, clientY}) => {
    const inset = `${clientY - FINGER_SIZE / 2}px auto auto ${clientX - FINGER_SIZE / 2}px`;
    const size = {width: FINGER_SIZE, height: FINGER_SIZE};
    // A closing sheet lets other presses through.
    lastPress = {position: 'fixed', zIndex: 1, inset, ...size, pointerEvents: 'auto'};
  },
  true,
);

/**
 * For content that opens after a press. At first, the place of that press stays covered, because the second
 * half of a double tap would otherwise answer a question that the customer hasn't read. Presses elsewhere
 * work at once.
 */
export const PressShield = () => {
  const [place, setCoveredArea] = useState(lastPress);
  useEffect(() => {
    const timer = setTimeout(() => setCoveredArea(undefined), DOUBLE_PRESS_MS);
    return () => clearTimeout(timer);
  }, []);
  return place ? <div style={place} /> : null;
};
