import {screenTouches} from '@lmco/dsgn-sstm';
import type {ReactNode} from 'react';

// Whoever goes by the keyboard is as busy as a finger.
for (const touch of ['pointerdown', 'wheel', 'keydown'])
  window.addEventListener(touch, screenTouches.tell, {capture: true, passive: true});

/** A browser brings drags to every element by itself. */
export const GestureRoot = ({children}: {children: ReactNode}) => children;
