import type {Invoker} from '@lmco/core-runtime';
import type {AdditionalOrderItem, PlacedRetailer, PlacedWindow} from './item';

export type MergeError = {
  /** The first thing that the service objects to. */
  readonly type?: string | undefined;
  readonly text: string;
};

export type MergeSuccess = {
  /** Roubles, for the whole order. */
  readonly total: number;
  readonly number: string;
  readonly shipmentNumber: string;
};

/** The last time that the cart went into an order. */
export type MergerData = {
  readonly error: MergeError | null;
  readonly success: MergeSuccess | null;
  readonly loading: boolean;
};

/** The placed shipment that gets the goods. */
export type SelectedInformation = {
  readonly id: number;
  readonly retailer: PlacedRetailer;
  readonly number: string;
  readonly currentOrderNumber: string;
  readonly storeId?: number | undefined;
  readonly deliveryWindowInfo: PlacedWindow;
  readonly company?: AdditionalOrderItem['company'];
  readonly store: unknown;
};

/** A product that is asked for. The service adds once what goes by one name, however often it is asked. */
export type AskedFor = {
  readonly shipmentNumber: string;
  readonly sku: string;
  readonly requestId: string;
};

export type State = {
  /** The customer adds products to an order that is already placed. */
  readonly isMergeFlow: boolean;
  readonly isReselectedRetailer: boolean;
  readonly mergerData: MergerData;
  readonly selectedInformation: SelectedInformation;
  readonly subscribers: {
    readonly mergeFlow: readonly Invoker<boolean>[];
    readonly mergerData: readonly Invoker<MergerData>[];
  };
  readonly featureFlags: Readonly<Record<string, boolean>>;
  /** Since the shop of the order was opened. */
  readonly addedProducts: number;
  /** Their answers were lost: they may be in the order. */
  readonly unanswered: readonly (AskedFor & {readonly lostAt: number})[];
  /** Shipments of which the customer knows that they take more. */
  readonly announced: readonly string[];
};

const emptyMergerData: MergerData = {error: null, success: null, loading: false};

export const emptyInformation: SelectedInformation = {
  id: 0,
  retailer: {},
  number: '',
  currentOrderNumber: '',
  deliveryWindowInfo: {},
  store: null,
};

export const createInitialAdditionalState = (featureFlags: State['featureFlags']): State => ({
  isMergeFlow: false,
  isReselectedRetailer: false,
  mergerData: emptyMergerData,
  selectedInformation: emptyInformation,
  subscribers: {mergeFlow: [], mergerData: []},
  featureFlags,
  addedProducts: 0,
  unanswered: [],
  announced: [],
});

export const setSelectedInformation = (state: State, information: SelectedInformation): State => ({
  ...state,
  isMergeFlow: true,
  selectedInformation: {...information},
  addedProducts: 0,
});

export const setFlagAdditionalOrderFlow = (state: State, isMergeFlow: boolean): State => ({
  ...state,
  isMergeFlow,
});

export const setFlagReselectRetailer = (state: State, isReselectedRetailer: boolean): State => ({
  ...state,
  isReselectedRetailer,
});

export const updateMergerData = (state: State, patch: Partial<MergerData>): State => ({
  ...state,
  mergerData: {...state.mergerData, ...patch},
});

export const clearMergerData = (state: State): State => updateMergerData(state, emptyMergerData);

export const dispose = (state: State): State => createInitialAdditionalState(state.featureFlags);
