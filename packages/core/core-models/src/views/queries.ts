import {noop} from '@lmco/core-utils';
import {useCallback, useEffect} from 'react';
import type {Query, QueryLoadingState} from '../query';
import {useObservable} from './chanel-hooks';

/** Loads a query when the component mounts or when `enabled` becomes true. */
export const useBaseQuery = (
  query: Query,
  {enabled = true}: {readonly enabled?: boolean} = {},
): QueryLoadingState => {
  useEffect(() => {
    // The error is in the loading state.
    if (enabled) query.initialFetch().catch(noop);
  }, [query, enabled]);
  return useObservable(
    query.getLoadingState(),
    useCallback(() => query.observe(), [query]),
  );
};
