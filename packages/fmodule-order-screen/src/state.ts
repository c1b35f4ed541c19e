import type {OrderRecord, ReceiptsAnswer, ShipmentDetails, ShipmentRecord} from './server';

/** Whoever opens the page tells what is known already, so that its top is there at once. */
export type OrderScreenFlags = {
  /** The order's number. */
  readonly orderId: string;
  /** Links may know the order alone: then its first shipment is shown. */
  readonly shipmentNumber?: string | undefined;
  readonly closeable?: boolean;
  readonly analyticsParams?: {
    readonly source: string;
    readonly sourceIdentifier: Readonly<Record<string, unknown>>;
  };
  readonly analyticsSource?: string;
  readonly cancelButtonClickedSource?: string;
  readonly repeatOrderAnalyticsSource?: string;
  readonly isB2bOrder?: boolean;
  readonly isPickup?: boolean;
  readonly order?: KnownOrder;
  readonly shipment?: KnownShipment;
};

export type KnownOrder = Partial<OrderRecord>;
export type KnownShipment = Partial<ShipmentRecord>;

/** What an ads placement on this page is for. */
export type AdsFlags = {
  readonly placement: 'BANNERS_ORDER' | 'SHELF_ORDER';
  readonly isOnScreen: true;
  readonly orderId: string;
  readonly storeId: number | undefined;
  readonly shippingMethodKind: string;
};

export type OrderInfoData = {
  /** Empty until the order tells it. */
  readonly shipmentNumber: string;
  readonly order?: KnownOrder | undefined;
  readonly shipment?: KnownShipment | undefined;
  readonly shipmentDetails?: ShipmentDetails | undefined;
  readonly isOrderLoading: boolean;
  readonly isShipmentDetailsLoading: boolean;
  readonly isSlotStartingSoonShipmentsLoading: boolean;
  readonly isFirstDataFetch: boolean;
  /** The page is left only for a moment, for something that changes no order. */
  readonly isNeedSkipRefresh: boolean;
  /** What came last; asked for whenever the customer wants to see it. */
  readonly orderReceiptsData: ReceiptsAnswer['data'] | null;
  readonly isReceiptsFailed: boolean;
  readonly adsBannersFlags: AdsFlags | null;
  readonly adsShelfFlags: AdsFlags | null;
  /** When the order was last heard of: its age is told once the service no longer answers. */
  readonly loadedAt?: number | undefined;
  /** The last request for the order has failed. */
  readonly isOrderFailed: boolean;
};

export type OrderInfoState = {
  readonly type: 'INITIAL_LOADING' | 'LOADING' | 'LOADED';
  readonly data: OrderInfoData;
};
