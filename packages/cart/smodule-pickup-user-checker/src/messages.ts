import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';

/** The order continues only after "confirm". */
export type PickupAnswer = {
  readonly answer: 'confirm' | 'change_delivery' | 'cancel';
  readonly storeId: string;
};

export type PickupQuestion = {
  /** Receives one answer, even if the customer closes the question. */
  readonly invoker: Invoker<PickupAnswer>;
  readonly storeId: string;
  /** Whether the products could be delivered too. */
  readonly isShowSwitchShippingTypeButton: boolean;
};

export const msgs = m.messages({
  NAVIGATE_TO_CHECKER: m.payload<PickupQuestion>(),
  ON_PICKUP_CONFIRMATION_SHOWED: m.payload('void'),
  ON_PICKUP_CONFIRMATION_CONFIRMED: m.payload('void'),
  ON_PICKUP_CONFIRMATION_CANCELED: m.payload('void'),
  ON_CHANGED_SHIPPING_TYPE: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

// The names that the cart's stack uses.
export const navigateToCheckerMsg = msgs.NAVIGATE_TO_CHECKER;
export const onCartConfirmationShowedMsg = msgs.ON_PICKUP_CONFIRMATION_SHOWED;
export const pickupConfirmationConfirmedMsg = msgs.ON_PICKUP_CONFIRMATION_CONFIRMED;
export const pickupConfirmationCanceledMsg = msgs.ON_PICKUP_CONFIRMATION_CANCELED;
export const changedShippingTypeMsg = msgs.ON_CHANGED_SHIPPING_TYPE;

export const cartEffectMsgs = e.effects(
  {makeSelectStore: e.payload<{readonly storeId: string; readonly shippingMethodKind: string}>()},
  'smodule-pickup-user-checker/effects',
);
