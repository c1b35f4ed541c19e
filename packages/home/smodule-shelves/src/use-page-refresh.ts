import {useSelectFromSignal} from '@lmco/core-runtime/views';
import {useRefreshWith} from '@lmco/utils-views/views';
import {shelvesState} from './api';
import type {ShelvesState} from './state';

const selectIsRefreshing = (shelves: ShelvesState | undefined): boolean => shelves?.isRefreshing ?? false;

export const useIsPageRefreshing = (): boolean => useSelectFromSignal(shelvesState, selectIsRefreshing).state;

/** For a shelf that loads its own content: reloads it together with the main screen. */
export const usePageRefresh = (refresh: () => void) => useRefreshWith(useIsPageRefreshing(), refresh);
