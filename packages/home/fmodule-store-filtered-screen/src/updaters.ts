import type {Env, Update} from '@lmco/core-runtime';
import {next} from '@lmco/core-runtime';
import {readAnswer} from '@lmco/smodule-http';
import {selectHasPickupPointFromModule} from '@lmco/smodule-pickup-points';
import {selectShelvesFromEnv} from '@lmco/smodule-shelves';
import {type PaginationState, PaginationType} from '@lmco/utils-paginator';
import type {FilterChange, Msg} from './messages';
import {msgs} from './messages';
import {makeStorePaginator} from './paginator';
import {availableShippingMethodKindsParse} from './shipping-tabs';
import {
  type ChosenFilters,
  ERatingType,
  EStateType,
  type State,
  type StateType,
  type StorePages,
  updateData,
} from './state';

type Received<Type extends Msg['type']> = Extract<Msg, {readonly type: Type}>;

export const updateShopTypeTitle = (state: State, env: Pick<Env, 'state'>, storeType: string): State => {
  const shelves = selectShelvesFromEnv(env);
  if (!shelves) return state;
  // If a category is also a shelf, the title of its label is used.
  const titles = new Map([...shelves.shelves, ...shelves.storeLabels].map(({code, title}) => [code, title]));
  return updateData(state, {
    shopTypeTitle: titles.get(storeType),
    analyticParams: {...state.data.analyticParams, availableTabs: shelves.availableTabs},
  });
};

export const updateStoresRating = (state: State, msg: Msg): State => {
  const {data} = state.data.storesRating;
  const answer = msg.type === msgs.RECEIVE_RATING.type ? readAnswer(msg.data) : undefined;
  return updateData(state, {
    storesRating: {type: ERatingType.DONE, data: answer?.ok ? [...data, ...answer.success.data] : data},
  });
};

/** If the request fails, the list is shown without filters. */
export const updateStoreLabels = (state: State, received: Received<'RECEIVE_FILTERS'>['data']): State => {
  const answer = readAnswer(received);
  if (!answer.ok)
    return updateData(state, {
      storeLabels: [],
      quickFilters: [],
      isFiltersLoading: false,
      haveFiltersFailed: true,
    });
  const {jobFilters, quickFilters = [], availableShippingMethodKinds = []} = answer.success.data;
  return updateData(state, {
    storeLabels: jobFilters?.[0]?.data[0]?.items ?? [],
    // Pickup is selected with the tabs above the filters.
    quickFilters: quickFilters.filter(({value}) => value !== 'pickup'),
    isFiltersLoading: false,
    haveFiltersFailed: false,
    shipmentFilters: {
      ...state.data.shipmentFilters,
      data: availableShippingMethodKindsParse(availableShippingMethodKinds, selectHasPickupPointFromModule()),
    },
  });
};

type StoresUpdate = {
  readonly state: State;
  readonly stores?: PaginationState<StorePages>;
  readonly type?: StateType;
  readonly isUsingTmpData?: boolean;
  readonly unsetInitialLoad?: boolean;
  readonly now: number;
};

export const updateStores = ({
  state,
  stores = state.data.stores,
  type = state.type,
  isUsingTmpData = state.data.isUsingTmpData,
  unsetInitialLoad = false,
  now,
}: StoresUpdate): State => {
  const isLoaded = stores.type === PaginationType.DATA || stores.type === PaginationType.FULL_DATA;
  const pages = isLoaded ? stores.data.data.pages : [];
  const [first, last] = [pages[0], pages.at(-1)];
  const listMetas = [state.data.meta, last?.meta, first?.meta];
  return {
    type,
    data: {
      ...state.data,
      stores,
      isUsingTmpData,
      initialLoad: state.data.initialLoad && !unsetInitialLoad,
      meta: {
        ...(last?.meta ?? first?.meta ?? state.data.meta),
        hasPickupPoint: listMetas.some(meta => meta?.hasPickupPoint),
      },
      ...(first && pages.length === 1 ? {loadTime: now, ttl: (first.ttl ?? 0) * 1000} : undefined),
    },
  };
};

/** Updates the list for messages that load pages. Other messages don't change it. */
export const updatePagination = (
  msg: Pick<Msg, 'type'>,
  state: State,
  env: Pick<Env, 'id'>,
): Update<State['data']['stores']> => {
  const {stores} = state.data;
  const paginator = makeStorePaginator(state, env);
  switch (msg.type) {
    case msgs.RESTART.type:
      return paginator.restart(stores);
    case msgs.REFRESH.type:
      return paginator.refresh(stores);
    case msgs.LOAD_MORE.type:
      return paginator.loadMore(stores);
    default:
      return next(stores);
  }
};

const highlightFilter = (
  highlightedFilters: ChosenFilters,
  {filter, value, enabling}: FilterChange,
): ChosenFilters => {
  const {[filter]: _, ...others} = highlightedFilters;
  return enabling ? {...others, [filter]: value} : others;
};

const setHighlightedFilters = (state: State, markedFilterState: ChosenFilters, isMarkOnly = false): State =>
  updateData(state, {
    markedFilterState,
    filterState: isMarkOnly ? state.data.filterState : {...markedFilterState},
  });

export const updateFilterState = (state: State, {data}: {readonly data: FilterChange}): State => ({
  ...setHighlightedFilters(state, highlightFilter(state.data.markedFilterState, data), data.isMarkOnly),
  type: data.isMarkOnly ? EStateType.Ready : EStateType.Loading,
});

/** Each delivery method has its own filters, so the selected ones are cleared. */
export const updateShipmentFilterState = (state: State, {data}: {readonly data: FilterChange}): State => ({
  ...setHighlightedFilters(state, highlightFilter({}, data), data.isMarkOnly),
  type: EStateType.Loading,
});
