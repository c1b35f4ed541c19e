import type {DeliveryWindowDTO} from '../../packages/cart/smodule-current-order/src/order/delivery-window';
import {uuidOf} from '../ids';
import type {Cart, CartAddress, CartLine, ShippingKind} from './carts';
import type {Costs} from './checkouts';
import type {Requisites} from './company-requisites';
import type {chosenToolOf} from './payment-tools';
import {seededRandom} from './seeded-random';

const MINUTE_MS = 60_000;

/** The state of a shipment, with the names that the app uses. */
export type Stage = 'ready' | 'collecting' | 'ready_to_ship' | 'shipping' | 'shipped' | 'canceled';

/** What happened to a line while it was collected. Another customer may have bought the last pack. */
export type CollectingResult = 'found' | 'missing' | 'replaced';

export interface PlacedLine extends CartLine {
  /** The price of all packs when the order was placed, in kopecks. */
  sum: number;
  /** The discount on their usual price. */
  discount: number;
  /** Fixed where tests need a certain result. Otherwise it is random. */
  collectingResult?: CollectingResult;
  /** Whether few packs were left when it was ordered. */
  isScarce?: boolean;
  /** Replacements that the customer has chosen, by offer id. */
  replacementOfferIds?: readonly number[];
}

export const sumOf = (lines: readonly PlacedLine[], key: 'sum' | 'discount'): number =>
  lines.reduce((sum, line) => sum + line[key], 0);

export interface PlacedShipment {
  id: number;
  number: string;
  visibleNumber: string;
  storeId: number;
  kind: ShippingKind;
  lines: readonly PlacedLine[];
  window: DeliveryWindowDTO;
  comment: string | null;
  costs: Costs;
  /**
   * The highest price so far, in kopecks, if the price has changed. The customer has paid it or agreed to pay
   * it.
   */
  agreed?: number;
  /** The bonuses that the customer earns. */
  earnedBonuses?: number;
  /** When collecting starts and ends, when the courier leaves, and when the order arrives. */
  stepTimes: {collectingAt: number; collectedAt: number; shippingAt: number; shippedAt: number};
  canceledAt: number | null;
  /** The version of the terms on which the customer cancelled. `undefined` if no terms were shown. */
  cancellationTerms?: {version: string | undefined};
  /** The fee for a cancelled shipment, in kopecks. */
  keptFee?: number;
}

export interface PlacedOrder {
  number: string;
  uuid: string;
  accountId: string;
  placedAt: number;
  /** Until then, the order is still being processed by the store and the bank. */
  completedAt: number;
  address: CartAddress;
  phone: string | null;
  email: string | null;
  replacementPolicyId: number;
  paymentToolId: string | null;
  /** A description of the payment method, which remains if a saved card is deleted. */
  paymentTool: ReturnType<typeof chosenToolOf>;
  /** The company that the order is for. Missing for private orders. */
  company?: {id: number; name: string};
  /** The legal details on its documents. */
  requisites?: Requisites;
  /** Whether the company wants closing documents. */
  needsDocuments?: boolean;
  /** The promo code and its discount. */
  promotion?: {value: string; description: string};
  /** Number of bonuses spent when the order was placed. */
  bonuses?: number;
  shipments: readonly PlacedShipment[];
}

/** Calculated from the current time, so that an order progresses without timers. */
export const stageOf = ({stepTimes, canceledAt}: PlacedShipment, now: number): Stage => {
  if (canceledAt !== null && canceledAt <= now) return 'canceled';
  if (now >= stepTimes.shippedAt) return 'shipped';
  if (now >= stepTimes.shippingAt) return 'shipping';
  if (now >= stepTimes.collectedAt) return 'ready_to_ship';
  return now >= stepTimes.collectingAt ? 'collecting' : 'ready';
};

/** Whether the shipment is delivered or cancelled. */
export const isFinished = (shipment: PlacedShipment, now: number): boolean =>
  ['shipped', 'canceled'].includes(stageOf(shipment, now));

/** Changes with every step of any shipment, so that the app knows when to load the order again. */
export const orderStateOf = ({completedAt, shipments}: PlacedOrder, now: number): string => {
  if (completedAt > now) return 'completing';
  const stages = shipments.map(shipment => stageOf(shipment, now));
  return new Set(stages).size === 1 ? stages[0]! : stages.join(' ');
};

const MISSING_SHARE = 0.03;
const REPLACED_SHARE = 0.06;
/** Scarce products are often sold out before they are collected. */
const SCARCE_REPLACED_SHARE = 0.5;

/** Returns what happens to a line while it is collected. */
export const collectingResultOf = ({uuid, collectingResult, isScarce}: PlacedLine): CollectingResult => {
  if (collectingResult) return collectingResult;
  const random = seededRandom(`fate ${uuid}`);
  if (random < MISSING_SHARE) return 'missing';
  return random < (isScarce ? SCARCE_REPLACED_SHARE : REPLACED_SHARE) ? 'replaced' : 'found';
};

/**
 * Calculates the steps of a shipment. Collecting ends shortly before the courier must leave. A pickup order
 * waits for the customer.
 */
export const stepTimesOf = (
  window: DeliveryWindowDTO,
  kind: ShippingKind,
  acceptedAt: number,
): PlacedShipment['stepTimes'] => {
  const startsAt = Date.parse(window.startsAt);
  const endsAt = Date.parse(window.endsAt);
  if (kind === 'PICKUP') {
    const collectedAt = Math.max(startsAt - 5 * MINUTE_MS, acceptedAt + 2 * MINUTE_MS);
    const shippedAt = Math.max(endsAt, collectedAt + 60 * MINUTE_MS);
    const collectingAt = Math.max(acceptedAt + MINUTE_MS, collectedAt - 20 * MINUTE_MS);
    return {collectingAt, collectedAt, shippingAt: shippedAt, shippedAt};
  }
  const shippedAt = Math.max(startsAt + (endsAt - startsAt) * 0.4, acceptedAt + 10 * MINUTE_MS);
  const durationFactor = Math.min(1, (shippedAt - acceptedAt) / (60 * MINUTE_MS));
  return {
    collectingAt: Math.max(acceptedAt + MINUTE_MS, shippedAt - 55 * MINUTE_MS * durationFactor),
    collectedAt: shippedAt - 28 * MINUTE_MS * durationFactor,
    shippingAt: shippedAt - 22 * MINUTE_MS * durationFactor,
    shippedAt,
  };
};

/** The number stays the same when the order is placed. */
export const shipmentNumberOf = ({number}: Pick<Cart, 'number'>, storeId: number): string =>
  `${number}-${storeId}`;
export const shipmentIdOf = (shipmentNumber: string): number =>
  Number.parseInt(uuidOf(`shipment ${shipmentNumber}`).slice(0, 8), 16);
export const visibleNumberOf = (shipmentNumber: string): string =>
  String(shipmentIdOf(shipmentNumber) % 1_000_000).padStart(6, '0');
