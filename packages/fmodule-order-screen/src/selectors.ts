import {EShippingMethodKind} from '@lmco/core-utils';
import {isFinished} from './data';
import {getPickupQrValue, getShippingPartnersWithEnabledTips, hasPromoCode} from './rules';
import type {DeliveryMapPoint, Performer, ShipmentRecord} from './server';
import {ShippingTeamMemberRoles} from './server';
import type {OrderInfoState} from './state';

const LOTTERY_RETAILER = 32673;

export const getRestShipment = ({data: {order, shipment}}: OrderInfoState): ShipmentRecord | undefined =>
  order?.shipments?.find(({id}) => id !== shipment?.id);

/** The short number that people read to each other. */
export const getShownNumber = ({data: {shipment}}: OrderInfoState): string =>
  shipment?.visibleNumber || shipment?.number || '';

export const getCourier = ({data}: OrderInfoState): Performer | undefined =>
  data.shipmentDetails?.performers.find(({role}) => role === ShippingTeamMemberRoles.DRIVER);

/** Enough is known to say what happens with the order. */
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

const verticalOf = ({data: {shipment}}: OrderInfoState): string | null | undefined =>
  shipment?.vertical ?? shipment?.store?.vertical;

export const selectorTopComponent = (state: OrderInfoState) => {
  const {order, shipment, shipmentDetails} = state.data;
  const isPickup = order?.shippingMethodKind === EShippingMethodKind.PICKUP;
  const vertical = verticalOf(state);
  return {
    shipment,
    isLoading:
      state.type === 'LOADING' || (state.type === 'INITIAL_LOADING' && getHasTopComponentData(state)),
    orderState: shipmentDetails?.order?.state,
    isLottery: shipment?.retailer?.id === LOTTERY_RETAILER,
    isRestaurant: vertical === 'restaurant',
    isPharm: vertical === 'pharm',
    isPickup,
    isFinished: isFinished(shipment),
    orderHasPromoCode: hasPromoCode(order),
    restShipment: getRestShipment(state),
    userEmail: order?.email ?? 'email',
    pickupQrValue: getPickupQrValue({isPickup, slug: shipment?.retailer?.slug, shipment}),
    shippingPartnersWithEnabledTips: getShippingPartnersWithEnabledTips(shipmentDetails?.performers ?? []),
  };
};

type PlacedPoint = DeliveryMapPoint & {readonly location: {readonly lat: number; readonly lon: number}};

export const hasPlace = (point: DeliveryMapPoint): point is PlacedPoint =>
  Boolean(point.location?.lat && point.location.lon);

export const selectorBottomSheetBackdrop = (state: OrderInfoState) => {
  const {shipment} = state.data;
  const map = shipment?.deliveryMap;
  return {
    isMapHidden: !map,
    shipmentNumber: shipment?.number ?? '',
    headerSubtitle: getShownNumber(state),
    shipmentState: shipment?.state,
    retailer: shipment?.retailer ?? null,
    markers: map?.content.points.filter(hasPlace),
    isNeedFetchCourierData: map?.settings?.updateCourierLocation ?? true,
    isRestaurant: verticalOf(state) === 'restaurant',
    hasMapWarningText: Boolean(map?.content.infoWidget?.text),
  };
};

export const selectReceiptModalState = ({data}: OrderInfoState) => ({
  receipts: data.orderReceiptsData,
  isFailed: data.isReceiptsFailed,
});
export type ReceiptsShown = ReturnType<typeof selectReceiptModalState>;

/** What the page draws. Nothing of it is made anew, so a message that changes no field draws nothing. */
export const selector = (state: OrderInfoState) => {
  const {order, shipment, shipmentDetails, isOrderFailed, isOrderLoading, loadedAt} = state.data;
  return {
    order,
    shipment,
    performers: shipmentDetails?.performers,
    hasTop: getHasTopComponentData(state),
    /** The rest of the order has come too. */
    isComplete: loadedAt !== undefined,
    isReloading: state.type === 'LOADING',
    /** Nothing new has come, or an order without this shipment. */
    hasFailed: isOrderFailed || (loadedAt !== undefined && !shipment),
    isOrderLoading,
    loadedAt,
    restShipment: getRestShipment(state),
    isRestaurant: verticalOf(state) === 'restaurant',
  };
};
export type Shown = ReturnType<typeof selector>;
