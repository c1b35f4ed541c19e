import type {Effects, Env, Invoker} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';

/** What the customer can do with a placed order. */
export type OrderActionKind = 'additionalOrder' | 'rate' | 'like' | 'tips';

/** The shipment that the action is about. */
export type ActedShipment = {
  readonly shipmentNumber: string;
  readonly orderNumber: string;
  /** Where the button is, for analytics. */
  readonly source: string;
  /** Everything that the caller knows about the shipment. */
  readonly item?: unknown;
  /** The pressed star, counted from 0. */
  readonly rate?: number;
  /** Notified when the action has led to a result. */
  readonly onDone?: Invoker<undefined>;
};

type OrderAction = {
  readonly open: (shipment: ActedShipment, env: Env) => Effects;
  /** Preloads what a press would otherwise have to wait for. */
  readonly preload?: () => void;
};

const actions = new Map<OrderActionKind, OrderAction>();

// Each feature registers its action in its `register.ts`. Until then its button isn't shown.
export const regOrderAction = (kind: OrderActionKind, action: OrderAction): void => {
  actions.set(kind, action);
};

export const hasOrderAction = (kind: OrderActionKind): boolean => actions.has(kind);

/** Call this when the button is shown. */
export const prepareOrderAction = (kind: OrderActionKind): void => actions.get(kind)?.preload?.();

export const openOrderAction = (kind: OrderActionKind, shipment: ActedShipment, env: Env): Effects =>
  actions.get(kind)?.open(shipment, env) ?? none();
