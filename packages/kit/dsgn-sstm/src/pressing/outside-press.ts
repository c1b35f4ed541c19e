import {DOUBLE_PRESS_MS} from '@lmco/core-utils';
import {useCallback, useRef, useState} from 'react';

/**
 * For presses outside a layer that has just opened. They are ignored at first, because otherwise a double tap
 * on a button would open a dialog and close it at once.
 */
export const useOutsidePress = (onPress: (() => void) | undefined) => {
  const [start] = useState(() => performance.now());
  const latest = useRef(onPress);
  latest.current = onPress;
  return useCallback(() => {
    if (performance.now() - start > DOUBLE_PRESS_MS) latest.current?.();
  }, [start]);
};
