import {useCallback, useRef, useState} from 'react';

/** The second touch of a double tap comes sooner than this. */
const SETTLE_MS = 500;

/**
 * For presses beside a layer that just came up. In its first half second they don't count: whoever taps a button twice
 * would else open a dialog and close it at once.
 */
export const usePressBeside = (onPress: (() => void) | undefined) => {
  const [start] = useState(() => performance.now());
  const latest = useRef(onPress);
  latest.current = onPress;
  return useCallback(() => {
    if (performance.now() - start > SETTLE_MS) latest.current?.();
  }, [start]);
};
