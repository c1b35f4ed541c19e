import {runAfterInteractionsWithTimeout} from '@lmco/effects-animation';
import {useEffect, useState} from 'react';
import {useWindowDimensions} from 'react-native';
import type {CartNode} from '../nodes/node';

/** Used as soon as the screen has opened. Until then nobody scrolls, so only visible rows are rendered. */
const NEAR = 250;
/** One more row. */
const STEP = 80;
/** Carts with more than about 150 rows aren't rendered as a whole. */
const LONGEST = 12_000;
const PAUSE_MS = 50;

const whenIdle = (work: () => void): (() => void) => {
  if (typeof requestIdleCallback === 'function') {
    const id = requestIdleCallback(work);
    return () => cancelIdleCallback(id);
  }
  const timer = setTimeout(work, PAUSE_MS);
  return () => clearTimeout(timer);
};

/**
 * Returns how far beyond the screen the list renders. After the screen has opened, the distance grows row by
 * row while the phone is idle, until the whole cart is rendered and scrolling costs nothing.
 */
export const useDrawDistance = (nodes: readonly CartNode[]): number => {
  const [distance, setDistance] = useState(0);
  const goal = Math.min(
    nodes.reduce((sum, {length}) => sum + length, 0),
    LONGEST,
  );
  const {height} = useWindowDimensions();
  const [isStill, setStill] = useState(false);
  useEffect(() => runAfterInteractionsWithTimeout(() => setStill(true)).cancel, []);
  useEffect(
    () =>
      isStill && distance < goal
        ? whenIdle(() =>
            setDistance(known => {
              const next = Math.max(NEAR, known + STEP);
              // The remaining rows fit on the screen, so a larger distance would render nothing more.
              return next + height >= goal ? goal : next;
            }),
          )
        : undefined,
    [isStill, distance, goal, height],
  );
  return distance;
};
