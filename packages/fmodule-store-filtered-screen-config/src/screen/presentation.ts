import type {StateProvider} from '@lmco/core-runtime';
import {mapStoresForPresentation, type PresentedStore} from '@lmco/fmodule-store-filtered-screen';
import type {StoreListPhase} from '@lmco/fmodule-store-filtered-screen/views';
import {mapStoreDto} from '@lmco/smodule-stores';
import {PaginationType} from '@lmco/utils-paginator';
import {retailerList} from '../ids';
import type {State as ListState} from '../sections/retailer-list/update';
import {findInstance, getShippingMethod, type State} from './state';

const NO_STORES: readonly PresentedStore[] = [];

const isNarrowed = ({data}: State): boolean => {
  const {ShippingMethodSwitch, QuickFilters, JobCarousel} = data.choosenParametrs;
  return (
    ShippingMethodSwitch === 'pickup' ||
    Object.keys(QuickFilters ?? {}).length > 0 ||
    (JobCarousel ?? []).some(code => code !== data.storeType)
  );
};

const getPhase = (state: State, list: ListState['retailerList'] | undefined): StoreListPhase => {
  if (state.type === 'FAILED') return 'failed';
  switch (list?.type) {
    case PaginationType.EMPTY_ERROR:
      return 'failed';
    case PaginationType.EMPTY:
      return isNarrowed(state) ? 'nothingFound' : 'empty';
    case undefined:
    case PaginationType.RESTARTING:
      return 'loading';
    default:
      return state.data.choosenParametrs.RetailerListV2 ? 'ready' : 'loading';
  }
};

/** What the screen draws, with the state of its list. */
export const selectPresentationState = (state: State, provider: StateProvider) => {
  const listId = findInstance(state, 'RetailerListV2');
  const section = listId === undefined ? undefined : retailerList.read(provider, listId);
  const list = section?.retailerList;
  const items = state.data.choosenParametrs.RetailerListV2;
  return {
    state,
    phase: getPhase(state, list),
    isLoadingMore: list?.type === PaginationType.LOADING_MORE || section?.isNextPageDelayed === true,
    isRefreshing: list?.type === PaginationType.REFRESHING,
    stores: items
      ? mapStoresForPresentation(
          items.map(({data}) => mapStoreDto(data)),
          provider,
          false,
          getShippingMethod(state) === 'pickup',
        )
      : NO_STORES,
  };
};
