import {useAutoUpdatedRef, useFocusedEffect} from '@lmco/utils-views/views';
import {useCallback, useEffect, useRef} from 'react';
import {trackPageShelfViewedEffect} from './api';
import {shelves} from './ids';
import type {ShelfView} from './messages';

/** Returns a function to call when the shelf becomes visible. It reports the shelf once per mounted view. */
export const useShelfViewedAnalytics = (shelf: ShelfView): (() => void) => {
  const latest = useAutoUpdatedRef(shelf);
  const isReported = useRef(false);
  return useCallback(() => {
    if (isReported.current) return;
    isReported.current = true;
    const {code, title, uiType, position} = latest.current;
    shelves.dispatch(trackPageShelfViewedEffect({code, title, uiType, position}));
  }, [latest]);
};

/** Like `useShelfViewedAnalytics`, for a view that knows at each render whether it is visible. */
export const useTrackShelfRendered = (shelf: ShelfView, isInSight: boolean): void => {
  const report = useShelfViewedAnalytics(shelf);
  useEffect(() => {
    if (isInSight) report();
  }, [isInSight, report]);
};

type Token = {readonly isViewable: boolean; readonly item: {readonly serverId?: number}};
export type VisibleStores<Item extends Token> = {
  readonly changed: readonly Item[];
  readonly viewableItems: readonly Item[];
};

/**
 * Returns the viewability handler for a row of stores. It reports the visible stores again when the customer
 * returns to the page. The receiver must know which of them it has already counted.
 */
export const useTrackStoreRenderInShelves = <Item extends Token, Extra>(
  {
    onViewableItemsChanged,
  }: {readonly onViewableItemsChanged: (info: VisibleStores<Item>, extra: Extra) => void},
  extra: Extra,
): ((info: VisibleStores<Item>) => void) => {
  const latest = useAutoUpdatedRef({onViewableItemsChanged, extra});
  const visibleItems = useRef<readonly Item[]>([]);
  useFocusedEffect(() => {
    const stores = visibleItems.current;
    latest.current.onViewableItemsChanged({changed: stores, viewableItems: stores}, latest.current.extra);
  }, [latest]);
  return useCallback(
    info => {
      latest.current.onViewableItemsChanged(info, latest.current.extra);
      const stores = info.viewableItems.filter(({isViewable, item}) => isViewable && item.serverId);
      if (stores.length > 0) visibleItems.current = stores;
    },
    [latest],
  );
};
