import type {PaginationState} from '@lmco/utils-paginator';
import type {ClaimHistory} from './claims';
import type {NewHistoryShipment, OldHistoryShipment, OrdersHistoryPage, ShipmentsHistoryPage} from './server';

export type OrdersPages = PaginationState<readonly OrdersHistoryPage[]>;
export type ShipmentsPages = PaginationState<readonly ShipmentsHistoryPage[]>;

type CommonState = {
  /** The loyalty programme is switched off, so the cards don't show bonuses. */
  readonly isOlvaLoyaltyDisabled: boolean;
  /** The customer leaves the screen only for something that doesn't change any order. */
  readonly isNeedSkipRefresh: boolean;
  /** Shipments whose rating is being sent. */
  readonly orderRateLoadingByShipmentNumber: Readonly<Record<string, boolean>>;
  readonly claimHistory: ClaimHistory;
  readonly isAuthorized: boolean;
  /** The next page couldn't be loaded. */
  readonly hasMoreFailed: boolean;
};

export type StateWithOrders = CommonState & {
  readonly isPostorderingNewShipmentsHistoryEndpointEnabled: false;
  readonly orders: OrdersPages;
  readonly shipmentsHistory: null;
  readonly shipmentExecutorsMap: Readonly<Record<string, unknown>>;
};

export type StateWithShipments = CommonState & {
  readonly isPostorderingNewShipmentsHistoryEndpointEnabled: true;
  readonly orders: null;
  readonly shipmentsHistory: ShipmentsPages;
};

/** One of two lists, chosen when the screen opens. */
export type State = StateWithOrders | StateWithShipments;

export const isStateWithOrders = (state: State): state is StateWithOrders =>
  !state.isPostorderingNewShipmentsHistoryEndpointEnabled && state.orders !== null;

export const isOldHistoryShipment = (
  shipment: NewHistoryShipment | OldHistoryShipment,
): shipment is OldHistoryShipment => 'id' in shipment;

export const getTypedRequirements = (
  requirements: readonly unknown[] | null | undefined,
): readonly unknown[] => requirements ?? [];
