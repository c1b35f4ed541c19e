import type {Shelf} from '@lmco/smodule-shelves';
import {convertToIShelf} from '@lmco/smodule-shelves';
import type {Store} from '@lmco/smodule-stores';
import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {useCallback} from 'react';
import {useShelvesPage} from './page-context';

/** Opens a store that was pressed on a shelf. Stays the same, so that no card is drawn again for it. */
export const useSelectStore = (shelf: Shelf, stores: readonly Store[]) => {
  const page = useShelvesPage();
  const latest = useAutoUpdatedRef({page, shelf, stores});
  return useCallback(
    (store: Store) => {
      const now = latest.current;
      now.page.selectStore({
        storeId: store.id,
        index: now.stores.findIndex(({id}) => id === store.id),
        shelf: convertToIShelf(now.shelf),
        store,
      });
    },
    [latest],
  );
};
