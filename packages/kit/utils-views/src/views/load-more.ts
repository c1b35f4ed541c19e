import {useCallback, useEffect, useRef} from 'react';
import {useAutoUpdatedRef} from './small-hooks';

/**
 * Returns a handler for `onEndReached` of a `FlatList`, which calls it only once for each height of its
 * content. If that happens during a reload, the next page is loaded after it.
 */
export const useLoadMore = (loadMore: () => void, isReloading: boolean): (() => void) => {
  const latest = useAutoUpdatedRef({loadMore, isReloading});
  const isDue = useRef(false);
  useEffect(() => {
    if (isReloading || !isDue.current) return;
    isDue.current = false;
    latest.current.loadMore();
  }, [isReloading, latest]);
  return useCallback(() => {
    if (latest.current.isReloading) isDue.current = true;
    else latest.current.loadMore();
  }, [latest]);
};
