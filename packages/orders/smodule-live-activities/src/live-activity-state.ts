import type {DateInput} from '@lmco/core-utils';
import {convertDateByServerOffset, isSameDay, toDate} from '@lmco/core-utils';
import {dateFormatter} from '@lmco/utils-formatters';
import type {LiveActivityState} from './activities.types';

/** The fields of a shipment that are needed here. */
export type ActiveShipment = {
  readonly number: string;
  readonly state?: string | null | undefined;
  readonly store?: {readonly vertical?: string | null | undefined} | null | undefined;
  readonly deliveryWindow?:
    | {readonly startsAt?: DateInput | null | undefined; readonly endsAt?: DateInput | null | undefined}
    | null
    | undefined;
  readonly userActions?: {readonly review?: unknown} | null | undefined;
};

const SECOND_MS = 1000;

const toSeconds = (date: DateInput): number => toDate(date).getTime() / SECOND_MS;

/**
 * Returns `undefined` for shipments that don't belong on the lock screen: those of other days, cancelled
 * ones, and delivered ones that are already rated.
 */
export const getLiveActivityState = (
  orderNumber: string,
  shipment: ActiveShipment | null | undefined,
  orderUUID: string | null | undefined,
  now: number = Date.now(),
): LiveActivityState | undefined => {
  if (!shipment || !orderUUID) return undefined;
  const {number, state, store, deliveryWindow, userActions} = shipment;
  if (!state || state === 'canceled' || (state === 'shipped' && !userActions?.review)) return undefined;
  const {startsAt, endsAt} = deliveryWindow ?? {};
  if (!startsAt || !endsAt || !isSameDay(startsAt, now)) return undefined;
  return {
    vertical: (store?.vertical || 'grocery').toUpperCase(),
    shipmentNumber: number,
    orderNumber,
    orderUUID,
    status: state,
    deliveryTimeFrom: toSeconds(startsAt),
    deliveryTimeTo: toSeconds(endsAt),
    hours: dateFormatter.getTimeRange(convertDateByServerOffset(startsAt), convertDateByServerOffset(endsAt)),
  };
};
