import type {AdditionalOrderItem} from '@lmco/smodule-additional-order';
import type {ProductActionSource} from '@lmco/smodule-analytics';
import type {OrderWidgetsState} from '@lmco/smodule-order-widgets';
import type {OrderRecord, ReceiptsAnswer, ShipmentDetails, ShipmentRecord} from './server';

/** The caller passes the data that it already has, so that the top of the screen appears at once. */
export type OrderScreenFlags = {
  /** The order number. */
  readonly orderId: string;
  /** Missing if a link contains only the order. Then its first shipment is shown. */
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

/** Parameters of an ad placement on this screen. */
export type AdsFlags = {
  readonly placement: 'BANNERS_ORDER' | 'SHELF_ORDER';
  readonly orderId: string;
  readonly storeId: number | undefined;
  readonly shippingMethodKind: 'by_courier' | 'pickup';
  /** The placed order that the advertised products can be added to. */
  readonly additionalOrderParams?: {
    readonly retailer: ShipmentRecord['retailer'] | undefined;
    readonly currentOrderNumber: string;
    readonly deliveryWindowInfo: AdditionalOrderItem['deliveryWindowInfo'];
    readonly id: number;
    readonly number: string;
  };
};

/** Products of this order that the store may run out of. */
export type PreReplacementData = {
  /** The customer can still choose replacements. */
  readonly isFlowAvailable: boolean;
  readonly canShowModal: boolean;
  /** The customer has already seen the notice. */
  readonly isViewed: boolean;
  readonly isLoadingPrereplacementsData: boolean;
  readonly lowQuantityCount: number;
  readonly carouselProducts: readonly {
    readonly imageUri: string | undefined;
    readonly count: number;
    /** "4 кг". For products that are sold by weight, the number of packs says little. */
    readonly countText: string;
  }[];
};

export type FeatureSwitches = {
  readonly isFlexibleOrderCancellationEnabled: boolean;
  readonly isPostorderingOrderCancellationFeeEnabled: boolean;
  /** The map shows the other stops of the courier. */
  readonly isPostorderingCourierBatchDotsEnabled: boolean;
  readonly isPostorderingForcedRiskBottomSheetEnabled: boolean;
};

export type OrderInfoData = FeatureSwitches & {
  /** Empty until the order is loaded, if the caller doesn't know it. */
  readonly shipmentNumber: string;
  readonly order?: KnownOrder | undefined;
  readonly shipment?: KnownShipment | undefined;
  readonly shipmentDetails?: ShipmentDetails | undefined;
  readonly isOrderLoading: boolean;
  /** The order is reloaded automatically, so new content must not move anything under the finger. */
  readonly isBackgroundRefresh?: boolean;
  /** The new time slot has another price, so the totals are outdated until the order is reloaded. */
  readonly areTotalsUpdating: boolean;
  readonly isShipmentDetailsLoading: boolean;
  readonly isSlotStartingSoonShipmentsLoading: boolean;
  readonly isFirstDataFetch: boolean;
  /** Shipments whose customer was told that the time slot starts soon. */
  readonly slotStartingSoonShipments: readonly string[];
  /** How the customer rates a finished order. */
  readonly orderRateType: OrderWidgetsState['data']['orderRateType'];
  readonly hasCourierLocation: boolean;
  readonly adsBottomSheet: {readonly instanceID: string | null; readonly isReady: boolean};
  readonly preReplacementData: PreReplacementData;
  readonly additionalOrder?: AdditionalOrderItem | undefined;
  /** The instance that calculates the bonuses for the retailer's own card. */
  readonly plRetailerAccrualsInstanceID: string | null;
  readonly hasRepeatCertificateSmsButton: boolean;
  /** The customer leaves the screen only for a moment, for something that doesn't change the order. */
  readonly isNeedSkipRefresh: boolean;
  /** The customer has opened the support chat, which may end with a refund. */
  readonly hasAskedForHelp: boolean;
  /** The receipts from the last response. They are reloaded each time the customer opens them. */
  readonly orderReceiptsData: ReceiptsAnswer['data'] | null;
  readonly isReceiptsFailed: boolean;
  readonly adsBannersFlags: AdsFlags | null;
  readonly adsShelfFlags: AdsFlags | null;
  /** When the order was last loaded. Shown to the customer if the server no longer responds. */
  readonly loadedAt?: number | undefined;
  /** The last request for the order has failed. */
  readonly isOrderFailed: boolean;
  /** The server doesn't know the order, or it belongs to another customer. A retry doesn't help. */
  readonly isOrderNotFound: boolean;
};

export type OrderInfoState = {
  readonly type: 'INITIAL_LOADING' | 'LOADING' | 'LOADED';
  readonly data: OrderInfoData;
};
