import type {Effects, Env, Invoker} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';

/** What the customer can do with an order that is placed. */
export type OrderActionKind = 'additionalOrder' | 'rate' | 'like' | 'tips';

/** The shipment that it is about. */
export type ActedShipment = {
  readonly shipmentNumber: string;
  readonly orderNumber: string;
  /** Where the button stands, as events name it. */
  readonly source: string;
  /** All that the place knows of the shipment. */
  readonly item?: unknown;
  /** The pressed star, from 0. */
  readonly rate?: number;
  /** Hears when something has come of it. */
  readonly onDone?: Invoker<undefined>;
};

type OrderAction = {
  readonly open: (shipment: ActedShipment, env: Env) => Effects;
  /** Fetches what a press would else wait for. */
  readonly prepare?: () => void;
};

const actions = new Map<OrderActionKind, OrderAction>();

// Each feature registers its action in its register.ts; until then nobody sees the button.
export const regOrderAction = (kind: OrderActionKind, action: OrderAction): void => {
  actions.set(kind, action);
};

export const hasOrderAction = (kind: OrderActionKind): boolean => actions.has(kind);

/** For whoever shows the button. */
export const prepareOrderAction = (kind: OrderActionKind): void => actions.get(kind)?.prepare?.();

export const openOrderAction = (kind: OrderActionKind, shipment: ActedShipment, env: Env): Effects =>
  actions.get(kind)?.open(shipment, env) ?? none();
