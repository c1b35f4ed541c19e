import type {Redraw} from '@lmco/core-runtime/views';
import {RedrawContext} from '@lmco/core-runtime/views';
import {whenIdle} from '@lmco/core-utils';
import {runAfterInteractionsWithTimeout} from '@lmco/effects-animation';
import {createContext, useContext, useLayoutEffect, useState} from 'react';

/** True for a screen that nothing can be seen of: it needn't be drawn anew. */
export const CoveredContext = createContext(false);

const makeWaitingRoom = (outer: Redraw) => {
  const waiting = new Set<() => void>();
  let isCovered = false;
  const drawAll = () => {
    const draws = [...waiting];
    waiting.clear();
    for (const draw of draws) outer(draw);
  };
  const redraw: Redraw = draw => {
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
 * What has changed in a covered page is drawn when the page above it has come and the app rests, or as soon as the page
 * shows again: whoever opens a page doesn't wait for those below. For `RedrawContext` around the page.
 */
export const useRedrawInTime = (isCovered: boolean): Redraw => {
  const outer = useContext(RedrawContext);
  const [{redraw, setCovered}] = useState(() => makeWaitingRoom(outer));
  useLayoutEffect(() => setCovered(isCovered), [isCovered, setCovered]);
  return redraw;
};
