import {runAfterInteractionsWithTimeout} from '@lmco/effects-animation';
import {useEffect, useState} from 'react';
import {useWindowDimensions} from 'react-native';
import type {CartNode} from '../nodes/node';

/** Once the page has come. Before that nobody scrolls, and only what shows is drawn. */
const NEAR = 250;
/** A row more. */
const STEP = 80;
/** Longer carts than some 150 rows aren't drawn as a whole. */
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
 * How far beyond the screen the list draws. Once the page has come and while nobody needs the phone it grows row by row, until all of the cart is
 * drawn: scrolling costs nothing then.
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
              // The rest stands within the screen's own height: growing on would draw nothing more.
              return next + height >= goal ? goal : next;
            }),
          )
        : undefined,
    [isStill, distance, goal, height],
  );
  return distance;
};
