import type {AdditionalOrderItem} from '@lmco/smodule-additional-order';
import type {ProductActionSource} from '@lmco/smodule-analytics';
import type {OrderWidgetsState} from '@lmco/smodule-order-widgets';
import type {OrderRecord, ReceiptsAnswer, ShipmentDetails, ShipmentRecord} from './server';

/** Whoever opens the page tells what is known already, so that its top is there at once. */
export type OrderScreenFlags = {
  /** The order's number. */
  readonly orderId: string;
  /** Links may know the order alone: then its first shipment is shown. */
  readonly shipmentNumber?: string | undefined;
  readonly closeable?: boolean;
  readonly analyticsParams?: {
    readonly source: ProductActionSource;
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
  readonly orderId: string;
  readonly storeId: number | undefined;
  readonly shippingMethodKind: 'by_courier' | 'pickup';
  /** To which placed order the advertised goods can be added. */
  readonly additionalOrderParams?: {
    readonly retailer: ShipmentRecord['retailer'] | undefined;
    readonly currentOrderNumber: string;
    readonly deliveryWindowInfo: AdditionalOrderItem['deliveryWindowInfo'];
    readonly id: number;
    readonly number: string;
  };
};

/** Goods of this order that the shop may run out of. */
export type PreReplacementData = {
  /** Something else can still be chosen for them. */
  readonly isFlowAvailable: boolean;
  readonly canShowModal: boolean;
  /** The customer has been told already. */
  readonly isViewed: boolean;
  readonly isLoadingPrereplacementsData: boolean;
  readonly lowQuantityCount: number;
  readonly carouselProducts: readonly {
    readonly imageUri: string | undefined;
    readonly count: number;
    /** "4 кг": of weighed goods the packs say little. */
    readonly countText: string;
  }[];
};

export type FeatureSwitches = {
  readonly isFlexibleOrderCancellationEnabled: boolean;
  readonly isPostorderingOrderCancellationFeeEnabled: boolean;
  /** The map shows where else the courier stops. */
  readonly isPostorderingCourierBatchDotsEnabled: boolean;
  readonly isPostorderingForcedRiskBottomSheetEnabled: boolean;
};

export type OrderInfoData = FeatureSwitches & {
  /** Empty until the order tells it. */
  readonly shipmentNumber: string;
  readonly order?: KnownOrder | undefined;
  readonly shipment?: KnownShipment | undefined;
  readonly shipmentDetails?: ShipmentDetails | undefined;
  readonly isOrderLoading: boolean;
  /** It is asked for because time has passed: what comes then moves nothing under a finger. */
  readonly isUnasked?: boolean;
  /** Another hour costs more or less: the sums are those of the order again once it has come. */
  readonly isCountedAnew: boolean;
  readonly isShipmentDetailsLoading: boolean;
  readonly isSlotStartingSoonShipmentsLoading: boolean;
  readonly isFirstDataFetch: boolean;
  /** Shipments whose customer has been told that their hour begins soon. */
  readonly slotStartingSoonShipments: readonly string[];
  /** How a finished order is rated. */
  readonly orderRateType: OrderWidgetsState['data']['orderRateType'];
  readonly hasCourierLocation: boolean;
  readonly adsBottomSheet: {readonly instanceID: string | null; readonly isReady: boolean};
  readonly preReplacementData: PreReplacementData;
  readonly additionalOrder?: AdditionalOrderItem | undefined;
  /** Counts what the shop's own card brings. */
  readonly plRetailerAccrualsInstanceID: string | null;
  readonly hasRepeatCertificateSmsButton: boolean;
  /** The page is left only for a moment, for something that changes no order. */
  readonly isNeedSkipRefresh: boolean;
  /** The chat may end with a refund. */
  readonly hasAskedForHelp: boolean;
  /** What came last; asked for whenever the customer wants to see it. */
  readonly orderReceiptsData: ReceiptsAnswer['data'] | null;
  readonly isReceiptsFailed: boolean;
  readonly adsBannersFlags: AdsFlags | null;
  readonly adsShelfFlags: AdsFlags | null;
  /** When the order was last heard of: its age is told once the service no longer answers. */
  readonly loadedAt?: number | undefined;
  /** The last request for the order has failed. */
  readonly isOrderFailed: boolean;
  /** The service doesn't know it, or not as this customer's: asking again doesn't help. */
  readonly isOrderUnknown: boolean;
};

export type OrderInfoState = {
  readonly type: 'INITIAL_LOADING' | 'LOADING' | 'LOADED';
  readonly data: OrderInfoData;
};
