import {multiModule} from '@lmco/core-runtime';
import type {DeliveryWindowDTO} from '@lmco/smodule-current-order';
import type {Msg} from './messages';
import type {Flags, State} from './state';

export const deliveryDates = multiModule<Msg, State, Flags>('fmodule-delivery-dates');
export const definitionId = deliveryDates.moduleId;

/** The field of the checkout form that contains the ID of the chosen time slot. */
export const FORM_FIELD_KEY = 'deliveryWindows';

/** After this many retries, no more are offered. */
export const RECOVERY_ATTEMPTS_THRESHOLD = 3;

/** The screen for choosing a time slot day by day. */
export const SHIPPING_RATE_SELECT = 'SHIPPING_RATE_SELECT';

export type ShippingRateSelectFlags = {
  readonly shipmentNumber: string;
  readonly isPickup: boolean;
  /** The current time slot of the order. */
  readonly selectedDeliveryWindow?: DeliveryWindowDTO | undefined;
  /** The module that receives the choice and saves it to the order. */
  readonly deliveryDatesInstanceId: string;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [SHIPPING_RATE_SELECT]: {readonly flags: ShippingRateSelectFlags};
  }
}
