import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {useCallback} from 'react';
import type {Store} from '../records';

type Item = {readonly type: string; readonly data?: unknown};

type Handlers<Shown> = {
  readonly handleTrackShopRender: (store: Shown, index: number) => void;
  readonly handleAdsBannersRender: (isViewable: boolean) => void;
};

type ViewabilityChange = {
  readonly changed: readonly {
    readonly item: Item;
    readonly index?: number | null;
    readonly isViewable: boolean;
  }[];
};

/**
 * Returns a handler that reports which stores of a list have become visible, and whether its banners are
 * visible.
 */
export const useStoresViewableItemsChanged = <Shown = Store>(handlers: Handlers<Shown>) => {
  const latest = useAutoUpdatedRef(handlers);
  return useCallback(
    ({changed}: ViewabilityChange) => {
      const {handleTrackShopRender, handleAdsBannersRender} = latest.current;
      for (const {item, index, isViewable} of changed) {
        if (item.type === 'Banners') handleAdsBannersRender(isViewable);
        if (!isViewable) continue;
        if (item.type === 'Store card') handleTrackShopRender(item.data as Shown, index ?? 0);
        if (item.type === 'Store Row Item')
          for (const store of item.data as readonly Shown[]) handleTrackShopRender(store, index ?? 0);
      }
    },
    [latest],
  );
};
