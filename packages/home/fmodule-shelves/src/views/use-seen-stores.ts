import type {Shelf} from '@lmco/smodule-shelves';
import {useTrackStoreRenderInShelves} from '@lmco/smodule-shelves/views';
import type {Store} from '@lmco/smodule-stores';
import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {useCallback} from 'react';
import type {SeenStore} from './page-context';
import {useShelvesPage} from './page-context';

/**
 * Reports to the page how many stores of a shelf were seen. The page ignores those that it has already
 * counted.
 */
export const useSeenStores = (shelf: Shelf, stores: readonly Store[]) => {
  const page = useShelvesPage();
  const report = useTrackStoreRenderInShelves<SeenStore, string>(
    {
      // Each return to the page reports the visible stores again, and that list is empty at first.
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
