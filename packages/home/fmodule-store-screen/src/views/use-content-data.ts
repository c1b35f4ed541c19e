import {useSignalSelector} from '@lmco/core-runtime/views';
import {shallowEqual} from '@lmco/core-utils';
import {useShelvesModule} from '@lmco/smodule-shelves/views';
import type {StoreDTO} from '@lmco/smodule-stores';
import {useMemoizedSignal} from '@lmco/utils-views/views';
import {useCallback, useRef} from 'react';
import type {State} from '../state';
import {useStoreScreenZerp2} from './contexts';

const select = ({data}: State) => ({
  shippingAddress: data.shippingAddress,
  comboLunchInstanceId: data.comboLunchInstanceId,
  restaurantsInstanceId: data.restaurantsInstanceId,
  isOlvaLoyaltyAvailable: data.flags.isOlvaLoyaltyAvailable,
  isRefreshingByPull: data.isRefreshingByPull,
});

const NO_STORES: readonly StoreDTO[] = [];

/**
 * The data for the list of shelves. Other changes of the screen, such as each newly visible store, don't
 * re-render the list.
 */
export const useContentData = () => {
  const page = useStoreScreenZerp2();
  const last = useRef<ReturnType<typeof select>>(undefined);
  const selector = useCallback((state: State) => {
    const selected = select(state);
    if (!last.current || !shallowEqual(last.current, selected)) last.current = selected;
    return last.current;
  }, []);
  const {state: data} = useSignalSelector(page, selector);
  const {state: shelves} = useMemoizedSignal(useShelvesModule().state);
  return {
    ...data,
    storeScreenInstanceId: page.id,
    storeScreenDispatch: page.dispatch,
    shelves: shelves?.shelves ?? [],
    stores: shelves?.shelvesData?.shop ?? NO_STORES,
    jobsCount: shelves?.storeLabels.length ?? 0,
    isReady: shelves?.isReady ?? false,
    isFailed: shelves?.isFailure ?? false,
  };
};
