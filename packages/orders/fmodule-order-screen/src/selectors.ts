import {EShippingMethodKind} from '@lmco/core-utils';
import {EShipmentState} from '@lmco/smodule-current-order';
import {getTextContext, isFinished} from './data';
import {getRiskNotice} from './pre-replacements';
import {getPickupQrValue, getShippingPartnersWithEnabledTips, hasPromoCode, hasRefunds} from './rules';
import type {DeliveryMapPoint, Performer, ShipmentRecord} from './server';
import {ShippingTeamMemberRoles} from './server';
import type {KnownShipment, OrderInfoState} from './state';

const LOTTERY_RETAILER = 32673;

export const getRestShipment = ({data: {order, shipment}}: OrderInfoState): ShipmentRecord | undefined =>
  order?.shipments?.find(({id}) => id !== shipment?.id);

/** Returns the short number, which is easier to read out. */
export const getShownNumber = ({data: {shipment}}: OrderInfoState): string =>
  shipment?.visibleNumber || shipment?.number || '';

/** Returns the address with its city, because a map finds a "улица Пушкина" in many of them. */
export const getShopAddress = ({data: {shipment}}: OrderInfoState): string => {
  const {fullAddress = '', city} = shipment?.store?.location ?? {};
  return city && !fullAddress.includes(city) ? `${city}, ${fullAddress}` : fullAddress;
};

export const getCourier = ({data}: OrderInfoState): Performer | undefined =>
  data.shipmentDetails?.performers.find(({role}) => role === ShippingTeamMemberRoles.DRIVER);

/** Whether enough is known to show the state of the order. */
export const getHasTopComponentData = ({data: {order, shipment}}: OrderInfoState): boolean =>
  Boolean(
    shipment?.state &&
      shipment.store &&
      shipment.deliveryInfo &&
      shipment.retailer &&
      shipment.number &&
      order?.number &&
      order.shippingMethodKind,
  );

export const selectorTopComponent = (state: OrderInfoState) => {
  const {order, shipment, shipmentDetails} = state.data;
  const isPickup = order?.shippingMethodKind === EShippingMethodKind.PICKUP;
  return {
    shipment,
    isLoading:
      state.type === 'LOADING' || (state.type === 'INITIAL_LOADING' && getHasTopComponentData(state)),
    orderState: shipmentDetails?.order?.state,
    isLottery: shipment?.retailer?.id === LOTTERY_RETAILER,
    isRestaurant: getTextContext(shipment) === 'restaurant',
    isPharm: (shipment?.vertical ?? shipment?.store?.vertical) === 'pharm',
    isPickup,
    isFinished: isFinished(shipment),
    orderHasPromoCode: hasPromoCode(order),
    restShipment: getRestShipment(state),
    userEmail: order?.email ?? 'email',
    pickupQrValue: getPickupQrValue({isPickup, slug: shipment?.retailer?.slug, shipment}),
    shippingPartnersWithEnabledTips: getShippingPartnersWithEnabledTips(shipmentDetails?.performers ?? []),
  };
};

/** From the first of these states on, people are working on the order. */
const STATES_WITH_PERFORMERS: readonly unknown[] = [
  EShipmentState.COLLECTING,
  EShipmentState.READY_TO_SHIP,
  EShipmentState.SHIPPING,
  EShipmentState.SHIPPED,
];

type PlacedPoint = DeliveryMapPoint & {readonly location: {readonly lat: number; readonly lon: number}};

export const hasLocation = (point: DeliveryMapPoint): point is PlacedPoint =>
  Boolean(point.location?.lat && point.location.lon);

/** Returns the data for the map, even if little is known about the shipment. */
export const describeMap = (shipment: KnownShipment | undefined) => {
  const map = shipment?.deliveryMap;
  return {
    isMapHidden: !map,
    shipmentNumber: shipment?.number ?? '',
    headerSubtitle: shipment?.visibleNumber || shipment?.number || '',
    shipmentState: shipment?.state,
    retailer: shipment?.retailer ?? null,
    markers: map?.content.points.filter(hasLocation),
    isNeedFetchCourierData: map?.settings?.updateCourierLocation ?? true,
    isRestaurant: getTextContext(shipment) === 'restaurant',
    hasMapWarningText: Boolean(map?.content.infoWidget?.text),
  };
};

/**
 * Whether the map will arrive with the rest of the order. Its space is reserved, so that nothing moves down
 * later.
 */
const isMapLoading = ({data}: OrderInfoState, isPickup: boolean): boolean =>
  data.loadedAt === undefined &&
  !data.isOrderFailed &&
  !isPickup &&
  data.shipment?.state === EShipmentState.SHIPPING;

export const selectorBottomSheetBackdrop = ({data}: OrderInfoState) => ({
  ...describeMap(data.shipment),
  adsBottomSheetInstanceID: data.adsBottomSheet.isReady ? data.adsBottomSheet.instanceID : null,
  isPostorderingCourierBatchDotsEnabled: data.isPostorderingCourierBatchDotsEnabled,
});

export const selectReceiptModalState = ({data}: OrderInfoState) => ({
  receipts: data.orderReceiptsData,
  isFailed: data.isReceiptsFailed,
});
export type SelectedReceipts = ReturnType<typeof selectReceiptModalState>;

/** Selects only what the screen shows, so that loading an unchanged order causes no re-render. */
export const selector = (state: OrderInfoState) => {
  const {order, shipment, shipmentDetails, isOrderFailed, isOrderLoading, isOrderNotFound, loadedAt} =
    state.data;
  const {isPickup, isFinished: isOver, pickupQrValue, restShipment} = selectorTopComponent(state);
  /** The last request has failed, or the order doesn't contain this shipment. */
  const hasFailed = isOrderFailed || (loadedAt !== undefined && !shipment);
  return {
    order,
    shipment,
    hasMap: Boolean(shipment?.deliveryMap) || isMapLoading(state, isPickup),
    hasMapStops: state.data.isPostorderingCourierBatchDotsEnabled,
    isBackgroundRefresh: state.data.isBackgroundRefresh === true,
    adsBottomSheetInstanceID: state.data.adsBottomSheet.isReady ? state.data.adsBottomSheet.instanceID : null,
    adsBannersFlags: state.data.adsBannersFlags,
    adsShelfFlags: state.data.adsShelfFlags,
    performers: shipmentDetails?.performers,
    arePerformersLoading:
      state.data.isShipmentDetailsLoading &&
      !shipmentDetails &&
      STATES_WITH_PERFORMERS.includes(shipment?.state),
    /** The state of the order can be shown, even if little else is known. */
    hasStatus: Boolean(order && shipment?.state),
    hasRepeatCertificateSmsButton: state.data.hasRepeatCertificateSmsButton,
    /** The rest of the order has been loaded too. */
    isComplete: loadedAt !== undefined,
    isReloading: state.type === 'LOADING',
    areTotalsUpdating: state.data.areTotalsUpdating,
    hasFailed,
    isAskedAgain: hasFailed && isOrderLoading,
    isOrderNotFound,
    /**
     * Needed for the time in the error message, and to reload the documents of a company with each response.
     */
    loadedAt: hasFailed || order?.company ? loadedAt : undefined,
    restShipment,
    riskNotice: getRiskNotice(state),
    isPickup,
    isFinished: isOver,
    pickupQrValue,
    canAskForRefund: shipment?.state === EShipmentState.SHIPPED,
    hasRefunds: hasRefunds(shipmentDetails),
  };
};
export type SelectedState = ReturnType<typeof selector>;
