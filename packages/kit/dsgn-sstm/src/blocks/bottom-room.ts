import {useIsScreenFocused} from '@lmco/utils-views';
import {useEffect, useSyncExternalStore} from 'react';

/** The bar at the bottom of the page that shows. */
let bar: {readonly height: number} | undefined;
const listeners = new Set<() => void>();

const change = (next: typeof bar) => {
  bar = next;
  for (const listener of listeners) listener();
};

/** Says that a bar takes so much of the bottom while its screen shows. */
export const useTakeBottomRoom = (height: number): void => {
  const isFocused = useIsScreenFocused();
  useEffect(() => {
    if (!isFocused || height === 0) return undefined;
    const own = {height};
    change(own);
    return () => {
      // The next page may have told of its own bar already.
      if (bar === own) change(undefined);
    };
  }, [isFocused, height]);
};

const listen = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};
const read = () => bar?.height ?? 0;

/** What floats over the pages stays above this height, or it would cover the page's buttons. */
export const useBottomRoom = (): number => useSyncExternalStore(listen, read, read);
