import {multiModule} from '@lmco/core-runtime';
import type {DeliveryWindowDTO} from '@lmco/smodule-current-order';
import type {Msg} from './messages';
import type {Flags, State} from './state';

export const deliveryDates = multiModule<Msg, State, Flags>('fmodule-delivery-dates');
export const definitionId = deliveryDates.moduleId;

/** The field of the checkout's form that holds the id of the chosen window. */
export const FORM_FIELD_KEY = 'deliveryWindows';

/** After so many tries nobody is asked to try again. */
export const RECOVERY_ATTEMPTS_THRESHOLD = 3;

/** The page on which a window is chosen day by day. */
export const SHIPPING_RATE_SELECT = 'SHIPPING_RATE_SELECT';

export type ShippingRateSelectFlags = {
  readonly shipmentNumber: string;
  readonly isPickup: boolean;
  /** The one that the order has now. */
  readonly selectedDeliveryWindow?: DeliveryWindowDTO | undefined;
  /** Who is told of the choice, and writes it to the order. */
  readonly deliveryDatesInstanceId: string;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [SHIPPING_RATE_SELECT]: {readonly flags: ShippingRateSelectFlags};
  }
}
