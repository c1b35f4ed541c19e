import {runAfterInteractionsWithTimeout} from '@lmco/effects-animation';
import {useEffect, useState} from 'react';
import {useWindowDimensions} from 'react-native';
import type {CartNode} from '../nodes/node';

/** Used as soon as the screen has opened. Until then nobody scrolls, so only visible rows are rendered. */
const INITIAL_DISTANCE = 250;
/** One more row. */
const DISTANCE_STEP = 80;
/** Carts with more than about 150 rows aren't rendered as a whole. */
const MAX_DISTANCE = 12_000;
const STEP_DELAY_MS = 50;

const runWhenIdle = (work: () => void): (() => void) => {
  if (typeof requestIdleCallback === 'function') {
    const id = requestIdleCallback(work);
    return () => cancelIdleCallback(id);
  }
  const timer = setTimeout(work, STEP_DELAY_MS);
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
    MAX_DISTANCE,
  );
  const {height} = useWindowDimensions();
  const [hasScreenOpened, setStill] = useState(false);
  useEffect(() => runAfterInteractionsWithTimeout(() => setStill(true)).cancel, []);
  useEffect(
    () =>
      hasScreenOpened && distance < goal
        ? runWhenIdle(() =>
            setDistance(known => {
              const next = Math.max(INITIAL_DISTANCE, known + DISTANCE_STEP);
              // The remaining rows fit on the screen, so a larger distance would render nothing more.
              return next + height >= goal ? goal : next;
            }),
          )
        : undefined,
    [hasScreenOpened, distance, goal, height],
  );
  return distance;
};
