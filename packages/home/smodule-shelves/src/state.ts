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
  /** The shelves stay visible while they are reloaded. */
  ShelvesRefreshing = 'ShelvesRefreshing',
}

type StoreLabel = ShelvesAnswer['storeLabels'][number];

/** Content of the main screen for one address. */
export type Page = {
  readonly shelves: readonly Shelf[];
  readonly storeLabels: readonly StoreLabel[];
  readonly availableTabs: ShelvesAnswer['availableTabs'];
  /** The response itself. `shop` contains the stores that the shelves refer to by their UUIDs. */
  readonly shelvesData: ShelvesAnswer;
  readonly loadedAt: number;
};

export type State = {
  readonly type: EShelvesStateType;
  readonly data: {
    readonly shippingAddress: ShipAddress | null;
    /** The page of this address. `undefined` before its first load. */
    readonly page?: Page | undefined;
    /** ID of the running request. */
    readonly requestId?: string | undefined;
    /** Page of the last visit that the device has stored. */
    readonly storedPage?: StoredPage | undefined;
    readonly subscribers: readonly Subscriber[];
  };
};

/** The state for other modules. */
export type ShelvesState = {
  /** Empty before the first load. */
  readonly shelves: readonly Shelf[];
  readonly storeLabels: readonly StoreLabel[];
  readonly availableTabs: ShelvesAnswer['availableTabs'];
  /**
   * Whether there are shelves for `shippingAddress`. Stays `true` while they are reloaded, and after that has
   * failed.
   */
  readonly isReady: boolean;
  readonly isLoading: boolean;
  readonly isRefreshing: boolean;
  readonly isFailure: boolean;
  /** The address that these shelves are for. */
  readonly shippingAddress?: ShipAddress;
  readonly shelvesData?: ShelvesAnswer;
  /** Time from which the shelves are outdated. Check it with `isRefreshRequired(env)`. */
  readonly refreshAt: number;
};

/** Delivery times and discounts rarely change sooner. */
const SHELVES_TTL_MS = 5 * 60 * 1000;

/** Running requests aren't repeated, but failed ones are due at once. */
export const selectRefreshAt = ({type, data: {page, requestId}}: State): number => {
  if (requestId) return Number.POSITIVE_INFINITY;
  return page && type !== EShelvesStateType.ShelvesFailedLoading
    ? freshUntil(page.loadedAt, SHELVES_TTL_MS)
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
