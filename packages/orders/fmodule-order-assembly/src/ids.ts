import type {MessageOf} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {EOrderProductsViewedSource, OrderRepeatSource} from '@lmco/smodule-analytics';
import type {Product} from '@lmco/smodule-products';
import type {ShipmentState} from './server';

export const ORDER_ASSEMBLY_SCREEN = 'OrderAssemblyScreen';

export type OrderAssemblyParams = {
  readonly shipmentNumber: string;
  readonly retailerId: number;
  /** The state when the list was opened, if this version of the app knows it. */
  readonly shipmentState: ShipmentState | undefined;
  /** Hides the buttons that change or repeat the order. */
  readonly readonly?: boolean | undefined;
  readonly analyticsParams?: unknown;
  readonly analyticsSource?: EOrderProductsViewedSource | undefined;
  readonly storeId: number;
  /** The delivery method and the ID of the shipment, both for analytics. */
  readonly typeDelivery?: string | undefined;
  readonly shipmentId?: number | undefined;
  readonly repeatOrderAnalyticsSource?: OrderRepeatSource | undefined;
  readonly hasAdditionalOrderButton?: boolean | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ORDER_ASSEMBLY_SCREEN]: OrderAssemblyParams;
  }
}

export const msgs = m.messages({
  /**
   * Loads the replacement choices. Sent while the customer can still tell the store what to bring instead.
   */
  requestPreReplacements: m.payload('void'),
  pressProduct: m.payload<{readonly product: Product; readonly index: number}>(),
  pressAdditionalOrder: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/** The module has no state of its own. */
export type State = Readonly<Record<string, never>>;

/** Handles what the customer does with the list. The list itself comes from its query. */
export const orderAssembly = multiModule<Msg, State, OrderAssemblyParams>('fmodule-order-assembly');
