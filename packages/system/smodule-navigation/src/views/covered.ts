import type {Schedule} from '@lmco/core-runtime';
import {RedrawContext} from '@lmco/core-runtime/views';
import {whenIdle} from '@lmco/core-utils';
import {runAfterInteractionsWithTimeout} from '@lmco/effects-animation';
import {createContext, useContext, useLayoutEffect, useState} from 'react';

/** `true` for a screen that isn't visible at all, so it needn't re-render. */
export const CoveredContext = createContext(false);

const makeRedrawQueue = (outer: Schedule) => {
  const waiting = new Set<() => void>();
  let isCovered = false;
  const drawAll = () => {
    const draws = [...waiting];
    waiting.clear();
    for (const draw of draws) outer(draw);
  };
  const redraw: Schedule = draw => {
    if (!isCovered) {
      outer(draw);
      return;
    }
    if (waiting.size === 0) runAfterInteractionsWithTimeout(() => void whenIdle().then(drawAll));
    waiting.add(draw);
  };
  const setCovered = (isNowCovered: boolean) => {
    isCovered = isNowCovered;
    if (!isCovered) drawAll();
  };
  return {redraw, setCovered};
};

/**
 * Delays selectors and re-renders in a covered screen until the screen above it has arrived and the app is
 * idle, or until the covered one shows again. So a new screen opens without waiting for those below. Pass the
 * result to `RedrawContext` around the screen.
 */
export const useDelayedRedraw = (isCovered: boolean): Schedule => {
  const outer = useContext(RedrawContext);
  const [{redraw, setCovered}] = useState(() => makeRedrawQueue(outer));
  useLayoutEffect(() => setCovered(isCovered), [isCovered, setCovered]);
  return redraw;
};
