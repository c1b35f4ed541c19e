import type {MessageOf} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {EOrderProductsViewedSource, OrderRepeatSource} from '@lmco/smodule-analytics';
import type {Product} from '@lmco/smodule-products';
import type {ShipmentState} from './server';

export const ORDER_ASSEMBLY_SCREEN = 'OrderAssemblyScreen';

export type OrderAssemblyParams = {
  readonly shipmentNumber: string;
  readonly retailerId: number;
  /** As it was when the list was opened. */
  readonly shipmentState: ShipmentState;
  /** Nothing can be done with the order from here. */
  readonly readonly?: boolean | undefined;
  readonly analyticsParams?: unknown;
  readonly analyticsSource?: EOrderProductsViewedSource | undefined;
  readonly storeId: number;
  /** How it comes, and its number for the service: events tell both. */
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
  /** The customer sees the list while the shop can still be told what to bring for something else. */
  askPreReplacements: m.payload('void'),
  pressProduct: m.payload<{readonly product: Product; readonly index: number}>(),
  pressAdditionalOrder: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/** Nothing of its own. */
export type State = Readonly<Record<string, never>>;

/** What the customer does with the list. The list itself comes from its query. */
export const orderAssembly = multiModule<Msg, State, OrderAssemblyParams>('fmodule-order-assembly');
