import type {DeliveryWindowDTO} from '../../packages/cart/smodule-current-order/src/order/delivery-window';
import {uuidOf} from '../ids';
import type {Cart, CartAddress, CartLine, ShippingKind} from './carts';
import {chance} from './chance';
import type {Costs} from './checkouts';
import type {Requisites} from './company-requisites';
import type {chosenToolOf} from './payment-tools';

const MINUTE_MS = 60_000;

/** Where a store's part of an order is on its way to the customer; the app's own names. */
export type Stage = 'ready' | 'collecting' | 'ready_to_ship' | 'shipping' | 'shipped' | 'canceled';

/** What became of a line in the shop: somebody else may have taken the last pack a minute before. */
export type Fate = 'found' | 'missing' | 'replaced';

export interface PlacedLine extends CartLine {
  /** Kopecks for all packs, as they were when the order was placed. */
  sum: number;
  /** Of what they usually cost, so much was taken off. */
  discount: number;
  /** Settled beforehand where the world has to show it; chance decides for all others. */
  fate?: Fate;
  /** There were few left when it was ordered. */
  isScarce?: boolean;
  /** What the customer takes for it, by offer id. */
  instead?: readonly number[];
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
  /** Kopecks that it cost at most, once that has changed: the customer has paid them, or promised to. */
  agreed?: number;
  /** How many bonuses it brings its customer. */
  earns?: number;
  /** When somebody begins to collect it, when all lies in the bag, when it leaves and when it is there. */
  way: {collectingAt: number; collectedAt: number; shippingAt: number; shippedAt: number};
  canceledAt: number | null;
  /** On which terms the customer has called it off: their version, or nothing for whoever was shown none. */
  canceledOn?: {version: string | undefined};
  /** Kopecks that a cancelled one has cost all the same. */
  keptFee?: number;
}

export interface PlacedOrder {
  number: string;
  uuid: string;
  accountId: string;
  placedAt: number;
  /** Until then the shop's and the bank's systems are still busy with it. */
  completedAt: number;
  address: CartAddress;
  phone: string | null;
  email: string | null;
  replacementPolicyId: number;
  paymentToolId: string | null;
  /** In words, which last longer than a saved card. */
  paymentTool: ReturnType<typeof chosenToolOf>;
  /** Whose order it is, when it isn't the customer's own. */
  company?: {id: number; name: string};
  /** On whom its papers are made out. */
  requisites?: Requisites;
  /** The company wants closing documents. */
  needsDocuments?: boolean;
  /** The code that has lowered its price, and what it gave. */
  promotion?: {value: string; description: string};
  /** So many have paid a part of it when it was placed. */
  bonuses?: number;
  shipments: readonly PlacedShipment[];
}

/** Worked out when somebody asks, so that the clock alone moves an order on. */
export const stageOf = ({way, canceledAt}: PlacedShipment, now: number): Stage => {
  if (canceledAt !== null && canceledAt <= now) return 'canceled';
  if (now >= way.shippedAt) return 'shipped';
  if (now >= way.shippingAt) return 'shipping';
  if (now >= way.collectedAt) return 'ready_to_ship';
  return now >= way.collectingAt ? 'collecting' : 'ready';
};

/** Nothing more happens to it. */
export const isOver = (shipment: PlacedShipment, now: number): boolean =>
  ['shipped', 'canceled'].includes(stageOf(shipment, now));

/** Changes with every step of every part, so that the app knows by it when to look again. */
export const orderStateOf = ({completedAt, shipments}: PlacedOrder, now: number): string => {
  if (completedAt > now) return 'completing';
  const stages = shipments.map(shipment => stageOf(shipment, now));
  return new Set(stages).size === 1 ? stages[0]! : stages.join(' ');
};

const MISSING = 0.03;
const REPLACED = 0.06;
/** Of what is scarce, somebody else often takes the last one. */
const SCARCE_REPLACED = 0.5;

/** Known once the order is collected. */
export const fateOf = ({uuid, fate, isScarce}: PlacedLine): Fate => {
  if (fate) return fate;
  const luck = chance(`fate ${uuid}`);
  if (luck < MISSING) return 'missing';
  return luck < (isScarce ? SCARCE_REPLACED : REPLACED) ? 'replaced' : 'found';
};

/** Somebody collects until shortly before the courier has to go; an order to be collected waits for its customer. */
export const wayOf = (
  window: DeliveryWindowDTO,
  kind: ShippingKind,
  acceptedAt: number,
): PlacedShipment['way'] => {
  const startsAt = Date.parse(window.startsAt);
  const endsAt = Date.parse(window.endsAt);
  if (kind === 'PICKUP') {
    const collectedAt = Math.max(startsAt - 5 * MINUTE_MS, acceptedAt + 2 * MINUTE_MS);
    const shippedAt = Math.max(endsAt, collectedAt + 60 * MINUTE_MS);
    const collectingAt = Math.max(acceptedAt + MINUTE_MS, collectedAt - 20 * MINUTE_MS);
    return {collectingAt, collectedAt, shippingAt: shippedAt, shippedAt};
  }
  const shippedAt = Math.max(startsAt + (endsAt - startsAt) * 0.4, acceptedAt + 10 * MINUTE_MS);
  const hurry = Math.min(1, (shippedAt - acceptedAt) / (60 * MINUTE_MS));
  return {
    collectingAt: Math.max(acceptedAt + MINUTE_MS, shippedAt - 55 * MINUTE_MS * hurry),
    collectedAt: shippedAt - 28 * MINUTE_MS * hurry,
    shippingAt: shippedAt - 22 * MINUTE_MS * hurry,
    shippedAt,
  };
};

/** The same number before and after the order is placed. */
export const shipmentNumberOf = ({number}: Pick<Cart, 'number'>, storeId: number): string =>
  `${number}-${storeId}`;
export const shipmentIdOf = (shipmentNumber: string): number =>
  Number.parseInt(uuidOf(`shipment ${shipmentNumber}`).slice(0, 8), 16);
export const visibleNumberOf = (shipmentNumber: string): string =>
  String(shipmentIdOf(shipmentNumber) % 1_000_000).padStart(6, '0');
