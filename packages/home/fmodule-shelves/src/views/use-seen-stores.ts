import type {Shelf} from '@lmco/smodule-shelves';
import {useTrackStoreRenderInShelves} from '@lmco/smodule-shelves/views';
import type {Store} from '@lmco/smodule-stores';
import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {useCallback} from 'react';
import type {SeenStore} from './page-context';
import {useShelvesPage} from './page-context';

/** Tells the page how many stores of a shelf have been seen. It knows of which it has heard before. */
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
  return useCallback(
    (count: number) => {
      const seen = latest.current.stores
        .slice(0, count)
        .map((item, index) => ({item, index, key: item.id, isViewable: true}));
      latest.current.report({viewableItems: seen, changed: seen});
    },
    [latest],
  );
};
