import type {PaginationState} from '@lmco/utils-paginator';
import type {ClaimHistory} from './claims';
import type {NewHistoryShipment, OldHistoryShipment, OrdersHistoryPage, ShipmentsHistoryPage} from './server';

export type OrdersPages = PaginationState<readonly OrdersHistoryPage[]>;
export type ShipmentsPages = PaginationState<readonly ShipmentsHistoryPage[]>;

type Common = {
  /** The group's bonuses are switched off: cards don't tell of them. */
  readonly isOlvaLoyaltyDisabled: boolean;
  /** The customer only looks at something that changes no order. */
  readonly isNeedSkipRefresh: boolean;
  /** Shipments whose rating is on its way. */
  readonly orderRateLoadingByShipmentNumber: Readonly<Record<string, boolean>>;
  readonly claimHistory: ClaimHistory;
  readonly isAuthorized: boolean;
  /** The next page didn't come. */
  readonly hasMoreFailed: boolean;
};

export type StateWithOrders = Common & {
  readonly isPostorderingNewShipmentsHistoryEndpointEnabled: false;
  readonly orders: OrdersPages;
  readonly shipmentsHistory: null;
  readonly shipmentExecutorsMap: Readonly<Record<string, unknown>>;
};

export type StateWithShipments = Common & {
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
