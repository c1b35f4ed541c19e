import type {Env} from '@lmco/core-runtime';
import {EShipmentState} from '@lmco/smodule-current-order';
import type {OrderRecord} from './server';
import type {AdsFlags, OrderInfoData, OrderInfoState, OrderScreenFlags} from './state';

export const makeInitialState = ({flags}: Env<OrderScreenFlags>): OrderInfoState => ({
  type: 'INITIAL_LOADING',
  data: {
    shipmentNumber: flags.shipmentNumber ?? '',
    shipment: flags.shipment,
    order: flags.order,
    isOrderLoading: false,
    isShipmentDetailsLoading: false,
    isSlotStartingSoonShipmentsLoading: false,
    isFirstDataFetch: true,
    isNeedSkipRefresh: false,
    orderReceiptsData: null,
    isReceiptsFailed: false,
    adsBannersFlags: null,
    adsShelfFlags: null,
    isOrderFailed: false,
  },
});

export const isAllInitialStaffLoaded = (data: OrderInfoData): boolean =>
  !data.isFirstDataFetch &&
  !data.isOrderLoading &&
  !data.isShipmentDetailsLoading &&
  !data.isSlotStartingSoonShipmentsLoading;

/** The page counts as loaded with the last part that comes, whichever that is. */
export const withData = (state: OrderInfoState, change: Partial<OrderInfoData>): OrderInfoState => {
  const data = {...state.data, ...change};
  return {type: isAllInitialStaffLoaded(data) ? 'LOADED' : state.type, data};
};

export const orderDataLoaded = ({
  state,
  order,
  env,
}: {
  readonly state: OrderInfoState;
  readonly order: OrderRecord;
  readonly env: Pick<Env, 'currentTime'>;
}): OrderInfoState => {
  const {shipmentNumber, adsBannersFlags, adsShelfFlags} = state.data;
  const shipment = shipmentNumber
    ? order.shipments.find(({number}) => number === shipmentNumber)
    : order.shipments[0];
  const makeAdsFlags = (placement: AdsFlags['placement']): AdsFlags => ({
    placement,
    isOnScreen: true,
    orderId: order.number,
    storeId: shipment?.store?.id,
    shippingMethodKind: order.shippingMethodKind,
  });
  return withData(state, {
    order,
    shipment,
    shipmentNumber: shipmentNumber || (shipment?.number ?? ''),
    isOrderLoading: false,
    isOrderFailed: false,
    isFirstDataFetch: false,
    loadedAt: env.currentTime,
    // Those of the first load stay: advertising doesn't change under the customer's eyes.
    adsBannersFlags: adsBannersFlags ?? makeAdsFlags('BANNERS_ORDER'),
    adsShelfFlags: adsShelfFlags ?? makeAdsFlags('SHELF_ORDER'),
  });
};

const ENDS: ReadonlySet<unknown> = new Set([EShipmentState.SHIPPED, EShipmentState.CANCELED]);

/** Nothing more happens to it. */
export const isFinished = ({state}: {readonly state?: string | null | undefined} = {}): boolean =>
  ENDS.has(state);
