import {useEffect, useReducer, useRef} from 'react';
import {screenTouches} from '../tooltips/screen-touches';

/** In milliseconds. A press takes no longer than this. */
const MAX_PRESS_MS = 250;

/**
 * For content that replaces other pressable content when `kind` changes. Removing an element during a touch
 * would cancel the press, so the previous content stays for a moment after each touch.
 */
export const useSwapAfterPress = <Content>(content: Content, kind: unknown): Content => {
  const shown = useRef({content, kind});
  const [checkCount, checkAgain] = useReducer((count: number) => count + 1, 0);
  const wait = kind === shown.current.kind ? 0 : screenTouches.lastAt + MAX_PRESS_MS - performance.now();
  if (wait <= 0) shown.current = {content, kind};
  const isWaiting = wait > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: somebody may have touched the screen again
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(checkAgain, MAX_PRESS_MS);
    return () => clearTimeout(timer);
  }, [isWaiting, checkCount]);
  return shown.current.content;
};
