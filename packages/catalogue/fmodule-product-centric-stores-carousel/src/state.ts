import type {ShipAddress} from '@lmco/core-utils';
import type {ShownError} from '@lmco/fmodule-error-content';
import type {Store, StoresAnswer} from '@lmco/smodule-stores';
import {mapStoreDto} from '@lmco/smodule-stores';
import {mapStoresForCarouselPresentation} from './carousel-items';

type CommonData = {
  readonly jobTitle: string;
  readonly shippingAddress: ShipAddress;
  readonly storeType: string;
};

export type State =
  | {readonly type: 'loading'; readonly data: CommonData}
  | {readonly type: 'failed'; readonly data: CommonData & {readonly error: ShownError}}
  | {
      readonly type: 'ready';
      readonly data: CommonData & {
        readonly stores: readonly Store[];
        /** A store is being opened. */
        readonly isProcessingStoreClick?: boolean;
      };
    };
type Ready = Extract<State, {readonly type: 'ready'}>;

export const initState = ({jobTitle, shippingAddress, storeType}: CommonData): State => ({
  type: 'loading',
  data: {jobTitle, shippingAddress, storeType},
});
export const loadingState = ({data}: State): State => initState(data);
export const updateStores = (state: State, {stores}: StoresAnswer): State => ({
  type: 'ready',
  data: {...loadingState(state).data, stores: stores.map(mapStoreDto)},
});
export const failedLoadingState = (state: State, error: ShownError): State => ({
  type: 'failed',
  data: {...loadingState(state).data, error},
});
export const updateIsProcessingStoreClick = (state: State, isProcessingStoreClick: boolean): State =>
  isReadyState(state) ? {...state, data: {...state.data, isProcessingStoreClick}} : state;

export const isLoadingState = ({type}: State): boolean => type === 'loading';
export const isReadyState = (state: State): state is Ready => state.type === 'ready';

export const selectStoreById = (state: State, serverId: number): Store | null =>
  (isReadyState(state) && state.data.stores.find(store => store.serverId === serverId)) || null;

export const selectStoreIndex = (state: State, serverId: number): number =>
  isReadyState(state) ? state.data.stores.findIndex(store => store.serverId === serverId) : 0;

/** Returns the store whose popular queries the search shows. */
export const selectFirstStoreId = (state: State): string | undefined =>
  isReadyState(state) ? state.data.stores[0]?.id : undefined;

export const selectScreenState = (state: State) => ({
  isLoading: isLoadingState(state),
  isReady: isReadyState(state),
  jobTitle: state.data.jobTitle,
  carouseItems: isReadyState(state) ? mapStoresForCarouselPresentation(state.data.stores) : null,
  error: state.type === 'failed' ? state.data.error : null,
  shippingAddress: state.data.shippingAddress,
  storeType: state.data.storeType,
  sidForSuggestion: selectFirstStoreId(state),
});
export type ScreenState = ReturnType<typeof selectScreenState>;
