import type {Shelf} from '@lmco/smodule-shelves';
import {useTrackStoreRenderInShelves} from '@lmco/smodule-shelves/views';
import type {Store} from '@lmco/smodule-stores';
import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {useMemo, useRef} from 'react';
import type {SeenStore} from './page-context';
import {useShelvesPage} from './page-context';

/** Tells the page of stores that came into sight: their place in the row has, and the shelf itself. */
export const useSeenStores = (shelf: Shelf, stores: readonly Store[]) => {
  const page = useShelvesPage();
  const report = useTrackStoreRenderInShelves<SeenStore, string>(
    {
      // With every return to the page shelves tell what was in sight: at first there is nothing to tell.
      onViewableItemsChanged: (info, shelfCode) => {
        if (info.viewableItems.length > 0) page.onViewableItemsChanged(info, shelfCode);
      },
    },
    shelf.code,
  );
  const latest = useAutoUpdatedRef({stores, report});
  const seen = useRef({isShelfSeen: false, count: 0, told: 0});
  return useMemo(() => {
    const tell = () => {
      const {isShelfSeen, count, told} = seen.current;
      if (!isShelfSeen || count <= told) return;
      seen.current.told = count;
      const viewableItems = latest.current.stores
        .slice(0, count)
        .map((item, index) => ({item, index, key: item.id, isViewable: true}));
      latest.current.report({viewableItems, changed: viewableItems.slice(told)});
    };
    return {
      onShelfSeen: () => {
        seen.current.isShelfSeen = true;
        tell();
      },
      onSeen: (count: number) => {
        seen.current.count = Math.max(seen.current.count, count);
        tell();
      },
    };
  }, [latest]);
};
