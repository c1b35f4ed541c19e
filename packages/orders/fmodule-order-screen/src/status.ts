import {convertDateByServerOffset, isToday} from '@lmco/core-utils';
import {EShipmentState} from '@lmco/smodule-current-order';
import {dateFormatter} from '@lmco/utils-formatters';
import {formatArrival, getStateName} from '@lmco/utils-orders';
import {getTextContext, isFinished} from './data';
import {getNewShipmentDeliveryDate} from './delivery-date';
import type {KnownShipment} from './state';
import {t} from './texts';

export type ShipmentState = (typeof EShipmentState)[keyof typeof EShipmentState];

const STATES: ReadonlySet<unknown> = new Set(Object.values(EShipmentState));
export const isKnownState = (state: unknown): state is ShipmentState => STATES.has(state);

/** Returns until when the order can be picked up today. */
const getWaitingTime = ({deliveryWindow}: KnownShipment): string | undefined => {
  const until = deliveryWindow && convertDateByServerOffset(deliveryWindow.endsAt);
  return until && isToday(until) ? t('waits', {time: dateFormatter.getTime(until)}) : undefined;
};

/**
 * Returns the texts for the state: the title says when the order arrives and stays the same in all states,
 * and the line below says what happens now.
 */
export const getStatus = (known: KnownShipment, isPickup: boolean) => {
  const {state, stateName, stateDescription, deliveryInfo, ...shipment} = known;
  const {titleText, timeText, warningText} = deliveryInfo ?? {};
  const isWaiting = isPickup && state === EShipmentState.READY_TO_SHIP;
  const name = stateName || getStateName(state, getTextContext(shipment));
  const arrival =
    isWaiting || isFinished({state}) || shipment.isDigital
      ? undefined
      : formatArrival(timeText || getNewShipmentDeliveryDate(shipment), isPickup);
  return {
    title: titleText || arrival || name,
    /** A shorter title for places with little space. */
    short: titleText || name,
    line: isWaiting ? getWaitingTime(shipment) : !titleText && arrival ? name : undefined,
    description: stateDescription || undefined,
    warning: warningText || undefined,
  };
};

/**
 * The icon that the order has reached, and the icon that its progress line leads to. Missing once the order
 * has ended.
 */
const PROGRESS_BY_STATE: Readonly<Partial<Record<ShipmentState, readonly [icon: number, line: number]>>> = {
  pending: [-1, 0],
  ready: [0, 0],
  collecting: [0, 1],
  ready_to_ship: [1, 1],
  shipping: [2, 2],
};

export const getSteps = (state: string | null | undefined, isPickup: boolean) => {
  const now = isKnownState(state) ? PROGRESS_BY_STATE[state] : undefined;
  if (!now) return undefined;
  const [iconActiveIndex, lineAcitveIndex] = now;
  if (!isPickup)
    return {
      icons: ['deliveryRetailer24', 'deliverySoftBag24', 'deliveryCourier24', 'deliveryPin24'],
      iconActiveIndex,
      lineAcitveIndex,
    } as const;
  // A pickup order has no courier, so the customer comes after the bag.
  return {
    icons: ['deliveryRetailer24', 'deliverySoftBag24', 'profilePerson24'],
    iconActiveIndex: Math.min(iconActiveIndex, 1),
    lineAcitveIndex: Math.min(lineAcitveIndex, 1),
  } as const;
};
