import type {Shelf} from '@lmco/smodule-shelves';
import {convertToIShelf} from '@lmco/smodule-shelves';
import type {Store} from '@lmco/smodule-stores';
import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {useCallback} from 'react';
import {useShelvesPage} from './page-context';

/** Returns a function that opens a pressed store. It stays the same, so that the cards don't re-render. */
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
