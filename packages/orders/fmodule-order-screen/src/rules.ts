import {EShipmentState} from '@lmco/smodule-current-order';
import {EPaymentToolKind} from '@lmco/smodule-payments';
import type {OrderRecord, Performer, ShipmentDetails, ShipmentRecord} from './server';
import {ShippingTeamMemberRoles} from './server';
import type {KnownOrder, KnownShipment} from './state';

const find = (performers: readonly Performer[], wanted: Performer['role']): Performer | undefined =>
  performers.find(({role}) => role === wanted);

/** How events name the people who are busy with an order. */
export const getShipmentPerformersInfo = (performers: readonly Performer[]) => {
  const shopper = find(performers, ShippingTeamMemberRoles.SHOPPER);
  const driver = find(performers, ShippingTeamMemberRoles.DRIVER);
  return {
    shopperUuid: shopper?.uuid,
    isShopperPhotoEnabled: Boolean(shopper?.avatarUrl),
    driverUuid: driver?.uuid,
    isDriverPhotoEnabled: Boolean(driver?.avatarUrl),
  };
};

export const getShippingPartnersWithEnabledTips = (performers: readonly Performer[]): readonly Performer[] =>
  performers.filter(({tipsTransferEnabled}) => tipsTransferEnabled);

export const hasRefunds = (details: ShipmentDetails | undefined): boolean => Boolean(details?.refundsInfo);

/** Between which moments the order is expected, as events name them. */
export const getDeliveryTimeBounds = (details: ShipmentDetails | undefined) => {
  const {startsAt, endsAt} = details?.deliveryBounds ?? {};
  return {
    ...(startsAt && {deliveryTimeLeftBound: startsAt}),
    ...(endsAt && {deliveryTimeRightBound: endsAt}),
  };
};

/** Roubles owed for an earlier order that were paid with this one: they count with its first part. */
export const getPaidDebt = ({shipments, debtAmount}: KnownOrder, {number}: KnownShipment): number =>
  shipments?.[0]?.number === number ? (debtAmount ?? 0) : 0;

/**
 * An invoice comes with every order that is paid by it, closing documents where the company has asked for them. Nobody
 * pays for what was called off.
 */
export const arePapersDue = ({paymentTool, closingDocumentsRequired, shipments = []}: KnownOrder): boolean =>
  shipments.some(({state}) => state !== EShipmentState.CANCELED) &&
  (paymentTool?.kind === EPaymentToolKind.BANK_INVOICE || closingDocumentsRequired !== false);

type Cancellable = Pick<Partial<ShipmentRecord>, 'canCancel' | 'state'>;

export const selectCanCancel = (shipment: Cancellable | undefined): boolean => Boolean(shipment?.canCancel);

/** Under which circumstances it could be cancelled: what that costs depends on them. */
export const getCancellationInfo = (order: Pick<Partial<OrderRecord>, 'state'>, shipment: Cancellable) => ({
  orderState: order.state ?? '',
  shipmentState: shipment.state ?? '',
  isAvailable: selectCanCancel(shipment),
});

type Codes = Pick<Partial<ShipmentRecord>, 'afCodeEnabled' | 'state'>;

const CODE_IS_OUT: ReadonlySet<unknown> = new Set(['canceled', 'shipping', 'shipped']);

/** The courier's code has gone to the contact phone, so another phone would never see it. */
export const selectAntiFraudCodeFlags = (shipment: Codes | undefined) => {
  const isAntiFraudCodeEnabled = Boolean(shipment?.afCodeEnabled);
  return {
    isAntiFraudCodeEnabled,
    isPhoneEditingDisabledByAfCode: isAntiFraudCodeEnabled && CODE_IS_OUT.has(shipment?.state),
  };
};

/** Only this shop's tills read such a code. */
const SHOP_WITH_CODES = 'winlab';
const CODE_PREFIX = '9991001';

export const getPickupQrValue = ({
  isPickup,
  slug,
  shipment,
}: {
  readonly isPickup: boolean;
  readonly slug: string | undefined;
  readonly shipment: Pick<Partial<ShipmentRecord>, 'state' | 'visibleNumber'> | undefined;
}): string | null =>
  isPickup && slug === SHOP_WITH_CODES && shipment?.state === 'ready_to_ship'
    ? `${CODE_PREFIX}${shipment.visibleNumber ?? ''}`
    : null;

/** The first promotion that has a code. */
export const hasPromoCode = ({promotionCodes}: Pick<Partial<OrderRecord>, 'promotionCodes'> = {}): boolean =>
  Boolean(promotionCodes?.[0]?.value);
