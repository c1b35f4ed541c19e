import {startTransition, useEffect, useState} from 'react';

/** A banner and a row of shops show that the page is there. */
const FIRST_SHELVES = 2;
const PAUSE_MS = 16;

/** How many shelves to draw: the first at once, then one after the other, so that no touch waits for all of them. */
export const useGrowingCount = (total: number): number => {
  const [count, setCount] = useState(FIRST_SHELVES);
  useEffect(() => {
    if (count >= total) return undefined;
    const timer = setTimeout(() => startTransition(() => setCount(count + 1)), PAUSE_MS);
    return () => clearTimeout(timer);
  }, [count, total]);
  return count;
};
