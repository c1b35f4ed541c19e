import {noop} from '@lmco/core-utils';
import {useCallback, useEffect} from 'react';
import type {Query, QueryLoadingState} from '../query';
import {useObservable} from './chanel-hooks';

/** Loads a query for a view, as soon as it is enabled. */
export const useBaseQuery = (
  query: Query,
  {enabled = true}: {readonly enabled?: boolean} = {},
): QueryLoadingState => {
  useEffect(() => {
    // A failure is in the state.
    if (enabled) query.initialFetch().catch(noop);
  }, [query, enabled]);
  return useObservable(
    query.getLoadingState(),
    useCallback(() => query.observe(), [query]),
  );
};
