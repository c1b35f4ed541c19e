/*
 * Turns the screen's state into what the view needs. Two sources are combined: the list section's
 * own state tells how its loading is going, and its latest report to the screen contains the
 * stores. The screen counts as ready only when both are there.
 */
import type {StateProvider} from '@lmco/core-runtime';
import type {ShownError} from '@lmco/fmodule-error-content';
import {mapStoresForPresentation, type PresentedStore} from '@lmco/fmodule-store-filtered-screen';
import type {StoreListPhase} from '@lmco/fmodule-store-filtered-screen/views';
import {mapStoreDto, type Store, type StoreDTO} from '@lmco/smodule-stores';
import {isEmptyError, PaginationType} from '@lmco/utils-paginator';
import {retailerList} from '../ids';
import type {State as ListState} from '../sections/retailer-list/update';
import {findInstance, getDefaultMethod, getShippingMethod, type State} from './state';

const NO_STORES: readonly PresentedStore[] = [];

/**
 * Keyed by the object itself: the same DTO gives the same `Store` on every call, while a new
 * object with an equal ID is mapped again. An entry doesn't keep its DTO in memory.
 */
const records = new WeakMap<StoreDTO, Store>();
const getStoreRecord = (dto: StoreDTO): Store => {
  const record = records.get(dto) ?? mapStoreDto(dto);
  records.set(dto, record);
  return record;
};

/**
 * The label that the screen was opened with doesn't count as a filter: for the store type 'a', the
 * labels ['a'] give false and ['a', 'b'] give true.
 */
const hasFilters = (state: State): boolean => {
  const {data} = state;
  const {QuickFilters, JobCarousel} = data.choosenParametrs;
  return (
    getShippingMethod(state) !== getDefaultMethod(data.sections) ||
    Object.keys(QuickFilters ?? {}).length > 0 ||
    (JobCarousel ?? []).some(code => code !== data.storeType)
  );
};

/**
 * A failed configuration comes before anything the list says. Loading more and refreshing reach
 * the default case, so stores already reported stay 'ready' meanwhile.
 */
const getPhase = (state: State, list: ListState['retailerList'] | undefined): StoreListPhase => {
  if (state.type === 'FAILED') return 'failed';
  switch (list?.type) {
    case PaginationType.EMPTY_ERROR:
      return 'failed';
    case PaginationType.EMPTY:
      return hasFilters(state) ? 'nothingFound' : 'empty';
    case undefined:
    case PaginationType.RESTARTING:
      return 'loading';
    default:
      return state.data.choosenParametrs.RetailerListV2 ? 'ready' : 'loading';
  }
};

/** What the screen draws, including the state of its list. */
export const selectPresentationState = (state: State, provider: StateProvider) => {
  // Undefined until the section has started, which `getPhase` treats as loading.
  const listId = findInstance(state, 'RetailerListV2');
  const section = listId === undefined ? undefined : retailerList.read(provider, listId);
  const list = section?.retailerList;
  // Remains the last report during a refresh or after an error, so `stores` can be filled in any
  // phase.
  const items = state.data.choosenParametrs.RetailerListV2;
  return {
    state,
    phase: getPhase(state, list),
    error: (list && isEmptyError(list) ? list.data.error : state.data.error) as ShownError | undefined,
    isLoadingMore: list?.type === PaginationType.LOADING_MORE || section?.willRetryNextPage === true,
    isRefreshing: list?.type === PaginationType.REFRESHING,
    stores: items
      ? mapStoresForPresentation(
          items.map(({data}) => getStoreRecord(data)),
          provider,
          false,
          getShippingMethod(state) === 'pickup',
        )
      : NO_STORES,
  };
};
