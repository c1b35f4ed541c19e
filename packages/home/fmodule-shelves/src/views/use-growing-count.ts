import {startTransition, useEffect, useState} from 'react';

/** A banner and a row of stores are enough to show that the page has loaded. */
const FIRST_SHELVES = 2;
const SHELF_INTERVAL_MS = 16;

/**
 * Returns how many shelves to draw. After the first ones they are added one by one, so that a press never
 * waits for all of them.
 */
export const useGrowingCount = (total: number): number => {
  const [count, setCount] = useState(FIRST_SHELVES);
  useEffect(() => {
    if (count >= total) return undefined;
    const timer = setTimeout(() => startTransition(() => setCount(count + 1)), SHELF_INTERVAL_MS);
    return () => clearTimeout(timer);
  }, [count, total]);
  return count;
};
