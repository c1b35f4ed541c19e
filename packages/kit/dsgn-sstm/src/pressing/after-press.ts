import {useEffect, useReducer, useRef} from 'react';
import {screenTouches} from '../tooltips/screen-touches';

/** In milliseconds. A press takes no longer than this. */
const PRESS_MS = 250;

/**
 * For content that replaces other pressable content when `kind` changes. Removing an element during a touch
 * would cancel the press, so the previous content stays for a moment after each touch.
 */
export const useSwapAfterPress = <Content>(content: Content, kind: unknown): Content => {
  const shown = useRef({content, kind});
  const [looks, lookAgain] = useReducer((count: number) => count + 1, 0);
  const wait = kind === shown.current.kind ? 0 : screenTouches.lastAt + PRESS_MS - performance.now();
  if (wait <= 0) shown.current = {content, kind};
  const isWaiting = wait > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: somebody may have touched the screen again
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(lookAgain, PRESS_MS);
    return () => clearTimeout(timer);
  }, [isWaiting, looks]);
  return shown.current.content;
};
