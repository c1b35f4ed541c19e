import {EShipmentState} from '@lmco/smodule-current-order';
import {getTextContext, isFinished} from './data';
import {getNewShipmentDeliveryDate} from './delivery-date';
import type {KnownShipment} from './state';
import {t} from './texts';

export type ShipmentState = (typeof EShipmentState)[keyof typeof EShipmentState];

const STATES: ReadonlySet<unknown> = new Set(Object.values(EShipmentState));
export const isKnownState = (state: unknown): state is ShipmentState => STATES.has(state);

/** What happens now, in words; when it comes, unless the words say it already. */
export const getStatus = ({state, stateName, stateDescription, ...shipment}: KnownShipment) => {
  const {titleText, timeText, warningText} = shipment.deliveryInfo ?? {};
  const known = isKnownState(state) ? state : EShipmentState.PENDING;
  return {
    title: titleText || stateName || t(`state.${known}`, {context: getTextContext(shipment)}),
    time:
      titleText || isFinished({state})
        ? undefined
        : timeText || getNewShipmentDeliveryDate(shipment) || undefined,
    description: stateDescription || undefined,
    warning: warningText || undefined,
  };
};

/** Which icon of the way is reached, and to which one the way is under foot. */
const reached: Readonly<Record<ShipmentState, readonly [icon: number, line: number]>> = {
  pending: [-1, 0],
  ready: [0, 0],
  collecting: [0, 1],
  ready_to_ship: [1, 1],
  shipping: [2, 2],
  shipped: [3, 3],
  canceled: [-1, 0],
};

/** Nothing for an order that goes nowhere any more. */
export const getSteps = (state: string | null | undefined, isPickup: boolean) => {
  if (!isKnownState(state) || state === EShipmentState.CANCELED) return undefined;
  const [iconActiveIndex, lineAcitveIndex] = reached[state];
  if (!isPickup)
    return {
      icons: ['deliveryRetailer24', 'deliverySoftBag24', 'deliveryCourier24', 'deliveryPin24'],
      iconActiveIndex,
      lineAcitveIndex,
    } as const;
  // Nobody brings it: after the bag comes the customer.
  return {
    icons: ['deliveryRetailer24', 'deliverySoftBag24', 'profilePerson24'],
    iconActiveIndex: Math.min(iconActiveIndex, state === EShipmentState.SHIPPED ? 2 : 1),
    lineAcitveIndex: Math.min(lineAcitveIndex, state === EShipmentState.SHIPPED ? 2 : 1),
  } as const;
};
