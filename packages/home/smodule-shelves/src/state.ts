import type {Subscriber} from '@lmco/core-runtime';
import {freshUntil, type ShipAddress} from '@lmco/core-utils';
import type {StoredPage} from './page';
import type {ShelvesAnswer} from './server';
import type {Shelf} from './shelves';

export enum EShelvesStateType {
  InitialState = 'InitialState',
  /** The first load for an address. */
  LoadingState = 'LoadingState',
  ShelvesFinishLoading = 'ShelvesFinishLoading',
  ShelvesFailedLoading = 'ShelvesFailedLoading',
  /** The shelves stay shown while they are loaded again. */
  ShelvesRefreshing = 'ShelvesRefreshing',
}

type StoreLabel = ShelvesAnswer['storeLabels'][number];

/** What the main page is made of at one address. */
export type Page = {
  readonly shelves: readonly Shelf[];
  readonly storeLabels: readonly StoreLabel[];
  readonly availableTabs: ShelvesAnswer['availableTabs'];
  /** The answer itself: `shop` are the stores that the shelves name by their uuids. */
  readonly shelvesData: ShelvesAnswer;
  readonly loadedAt: number;
};

export type State = {
  readonly type: EShelvesStateType;
  readonly data: {
    readonly shippingAddress: ShipAddress | null;
    /** Of this address; missing before its first load. */
    readonly page?: Page | undefined;
    /** The load in flight. */
    readonly requestId?: string | undefined;
    /** What the device has kept of the last visit. */
    readonly stored?: StoredPage | undefined;
    readonly subscribers: readonly Subscriber[];
  };
};

/** What others see. */
export type ShelvesState = {
  /** Empty before the first load. */
  readonly shelves: readonly Shelf[];
  readonly storeLabels: readonly StoreLabel[];
  readonly availableTabs: ShelvesAnswer['availableTabs'];
  /** Shelves of `shippingAddress` are there, also while they are loaded again and after that has failed. */
  readonly isReady: boolean;
  readonly isLoading: boolean;
  readonly isRefreshing: boolean;
  readonly isFailure: boolean;
  /** Whose shelves these are. */
  readonly shippingAddress?: ShipAddress;
  readonly shelvesData?: ShelvesAnswer;
  /** From when on they are due for a reload: ask `isRefreshRequired(env)`. */
  readonly refreshAt: number;
};

/** Times on the cards and what is cheaper hardly change sooner. */
const FRESH_FOR_MS = 5 * 60 * 1000;

/** What is being loaded isn't due; what has failed is. */
export const selectRefreshAt = ({type, data: {page, requestId}}: State): number => {
  if (requestId) return Number.POSITIVE_INFINITY;
  return page && type !== EShelvesStateType.ShelvesFailedLoading
    ? freshUntil(page.loadedAt, FRESH_FOR_MS)
    : 0;
};

const NO_SHELVES: ShelvesState['shelves'] = [];
const NO_LABELS: ShelvesState['storeLabels'] = [];
const NO_TABS: ShelvesState['availableTabs'] = [];

export const selectPublicState = (state: State): ShelvesState => {
  const {shippingAddress, page} = state.data;
  return {
    shelves: page?.shelves ?? NO_SHELVES,
    storeLabels: page?.storeLabels ?? NO_LABELS,
    availableTabs: page?.availableTabs ?? (NO_TABS as []),
    isReady: page !== undefined,
    isLoading: state.type === EShelvesStateType.LoadingState,
    isRefreshing: state.type === EShelvesStateType.ShelvesRefreshing,
    isFailure: state.type === EShelvesStateType.ShelvesFailedLoading,
    ...(shippingAddress && {shippingAddress}),
    ...(page && {shelvesData: page.shelvesData}),
    refreshAt: selectRefreshAt(state),
  };
};
