import {multiModule} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {Msg} from './messages';
import type {State} from './state';

/** Other modules open the dialog by this name. */
export const MODAL_ALCO_PICKUP_STORE_SELECT = 'MODAL_ALCO_PICKUP_STORE_SELECT';

export const EModalAlcoPickUpScreensZERP2 = {
  MODAL_ALCO_PICKUP_STORE_SELECT: 'MODAL_ALCO_PICKUP_STORE_SELECT_ZERP2',
} as const;

export type Flags = {
  readonly analyticsParams?: Readonly<Record<string, unknown>> | undefined;
  /** Whether the app may return directly to the product after a store is chosen. */
  readonly isPossibleShortWayBack?: boolean | undefined;
  /** The product that can't be delivered. It is added when a store is chosen. */
  readonly productToAdd?: Product | undefined;
  readonly orderRetailer?: {readonly id: string | number} | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MODAL_ALCO_PICKUP_STORE_SELECT]: Flags;
    readonly [EModalAlcoPickUpScreensZERP2.MODAL_ALCO_PICKUP_STORE_SELECT]: Flags;
  }
}

export const pickupAlert = multiModule<Msg, State, Flags>('fmodule-pickup-modal');
