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

/** Whether the app is active or in the background. A change renders the component again. */
export const useAppState = (): AppState => useSyncExternalStore(watchAppState, getAppState, getAppState);

/** Returns a ref with the value of the latest render, for handlers that must be stable. */
export const useAutoUpdatedRef = <T>(value: T): {readonly current: T} => {
  const latest = useRef(value);
  latest.current = value;
  return latest;
};

/**
 * Returns a stable handler that calls the latest callback. Memoized buttons that get it don't render again
 * without need, which saves most of the work when a list reuses a row for another item.
 */
export const useStableCallback = <Args extends unknown[], T>(callback: (...args: Args) => T) => {
  const latest = useAutoUpdatedRef(callback);
  return useCallback((...args: Args): T => latest.current(...args), [latest]);
};

const assignRef = <T>(ref: Ref<T> | undefined, element: T | null) => {
  if (typeof ref === 'function') ref(element);
  else if (ref) ref.current = element;
};

/** Returns a ref of its own, and passes its element to two other refs. */
export const useForwardedRef = <T>(first?: Ref<T>, second?: Ref<T>): RefObject<T | null> => {
  const own = useRef<T>(null);
  useEffect(() => {
    assignRef(first, own.current);
    assignRef(second, own.current);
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

/** For a part of a screen that loads its own data: calls `refresh` each time the screen starts to refresh. */
export const useRefreshWith = (isRefreshing: boolean, refresh: () => void) => {
  // A component that mounts during a refresh loads its data anyway.
  const wasRefreshing = useRef(isRefreshing);
  useEffect(() => {
    if (isRefreshing && !wasRefreshing.current) refresh();
    wasRefreshing.current = isRefreshing;
  }, [isRefreshing, refresh]);
};
