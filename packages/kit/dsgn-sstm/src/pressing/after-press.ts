import {useEffect, useReducer, useRef} from 'react';
import {screenTouches} from '../tooltips/screen-touches';

/** A finger that means a press has left by then. */
const PRESS_MS = 250;

/**
 * For content of another `kind` that takes the place of what can be pressed already. A press ends with the view on which
 * it began: who has just touched the screen keeps the former content for that moment.
 */
export const useAfterPress = <Content>(content: Content, kind: unknown): Content => {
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
