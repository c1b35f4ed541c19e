import {multiModule} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {Msg} from './messages';
import type {State} from './state';

/** Under this name others open the alert. */
export const MODAL_ALCO_PICKUP_STORE_SELECT = 'MODAL_ALCO_PICKUP_STORE_SELECT';

export const EModalAlcoPickUpScreensZERP2 = {
  MODAL_ALCO_PICKUP_STORE_SELECT: 'MODAL_ALCO_PICKUP_STORE_SELECT_ZERP2',
} as const;

export type Flags = {
  readonly analyticsParams?: Readonly<Record<string, unknown>> | undefined;
  /** Whether the customer may be taken straight back to where the goods were, once a store is chosen. */
  readonly isPossibleShortWayBack?: boolean | undefined;
  /** The goods that can't be delivered: they are added when a store is chosen. */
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
