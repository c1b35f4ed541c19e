import {useSelectFromSignal} from '@lmco/core-runtime/views';
import {useEffect, useRef} from 'react';
import {shelvesState} from './api';
import type {ShelvesState} from './state';

const selectIsRefreshing = (shelves: ShelvesState | undefined): boolean => shelves?.isRefreshing ?? false;

export const useIsPageRefreshing = (): boolean => useSelectFromSignal(shelvesState, selectIsRefreshing).state;

/** For a shelf that brings its own things: renews them with the main page. */
export const usePageRefresh = (refresh: () => void) => {
  const isRefreshing = useIsPageRefreshing();
  const wasRefreshing = useRef(isRefreshing);
  useEffect(() => {
    if (isRefreshing && !wasRefreshing.current) refresh();
    wasRefreshing.current = isRefreshing;
  }, [isRefreshing, refresh]);
};
