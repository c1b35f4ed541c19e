import type {AppState} from '@lmco/core-device';
import {getAppState, watchAppState} from '@lmco/core-device';
import {useKeyboardHeight} from '@lmco/effects-device/views';
import {
  type Ref,
  type RefObject,
  useCallback,
  useEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';

/** Whether the app is in front, redrawing the view when that changes. */
export const useAppState = (): AppState => useSyncExternalStore(watchAppState, getAppState, getAppState);

/** Holds the value of the latest draw, for handlers that must stay the same. */
export const useAutoUpdatedRef = <T>(value: T): {readonly current: T} => {
  const latest = useRef(value);
  latest.current = value;
  return latest;
};

/**
 * A handler that stays the same and does what the latest draw says. A memoised button that gets it isn't drawn again
 * for nothing, which is most of the work when a list uses a row's views for another item.
 */
export const useStableCallback = <Args extends unknown[], T>(callback: (...args: Args) => T) => {
  const latest = useAutoUpdatedRef(callback);
  return useCallback((...args: Args): T => latest.current(...args), [latest]);
};

const hand = <T>(ref: Ref<T> | undefined, element: T | null) => {
  if (typeof ref === 'function') ref(element);
  else if (ref) ref.current = element;
};

/** A reference of the view's own whose element two others get too. */
export const useForwardedRef = <T>(first?: Ref<T>, second?: Ref<T>): RefObject<T | null> => {
  const own = useRef<T>(null);
  useEffect(() => {
    hand(first, own.current);
    hand(second, own.current);
  }, [first, second]);
  return own;
};

export const useButton = (isInitiallyVisible: boolean) => {
  const [isButtonVisible, setIsButtonVisible] = useState(isInitiallyVisible);
  return useMemo(
    () => ({
      isButtonVisible,
      showButton: () => setIsButtonVisible(true),
      hideButton: () => setIsButtonVisible(false),
    }),
    [isButtonVisible],
  );
};

export const useIsKeyboardVisible = (): boolean => useKeyboardHeight() > 0;

/** For a part of a page that brings its own things: renews them whenever the page begins to load again. */
export const useRefreshWith = (isRefreshing: boolean, refresh: () => void) => {
  // What comes with the page is new already.
  const wasRefreshing = useRef(isRefreshing);
  useEffect(() => {
    if (isRefreshing && !wasRefreshing.current) refresh();
    wasRefreshing.current = isRefreshing;
  }, [isRefreshing, refresh]);
};
