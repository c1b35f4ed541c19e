import {DOUBLE_PRESS_MS} from '@lmco/core-utils';
import {useCallback, useRef, useState} from 'react';

/**
 * For presses beside a layer that just came up. At first they don't count: whoever taps a button twice would else open a
 * dialog and close it at once.
 */
export const usePressBeside = (onPress: (() => void) | undefined) => {
  const [start] = useState(() => performance.now());
  const latest = useRef(onPress);
  latest.current = onPress;
  return useCallback(() => {
    if (performance.now() - start > DOUBLE_PRESS_MS) latest.current?.();
  }, [start]);
};
