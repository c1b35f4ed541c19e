import type {AnswerType, MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {EShippingMethodKind} from '@lmco/core-utils';
import type {MethodChange} from './analytics';
import type {Press} from './state';

export const CurrentOrderChangedMsgType = 'CURRENT_ORDER_CHANGED';

export const msgs = m.messages({
  PICKUP_PRESSED: m.payload<Press>(),
  DELIVERY_PRESSED: m.payload<Press>(),
  /** The customer goes on without what is only sold in the shop. */
  restLeft: m.payload('void'),
  restRemoved: m.payload<{readonly ok: boolean}>(),
  /** The goods may be handed to this customer. */
  ageConfirmed: m.payload<{readonly extra: Press}>(),
  /** Others have changed the way, and have it counted here. */
  SHIPPING_METHOD_CHANGED: m.payload<MethodChange>(),
  [CurrentOrderChangedMsgType]: m.payload<unknown>(),
  TRANSFER_COMPLETE: m.payload<{readonly error?: Error | undefined} | undefined>(),
});
export type Msg = MessageOf<typeof msgs>;

export const makePickupPressedMsg = msgs.PICKUP_PRESSED;
export const makeDeliveryPressedMsg = msgs.DELIVERY_PRESSED;
export const makeShippingMethodChangedMsg = msgs.SHIPPING_METHOD_CHANGED;

export const cartEffectMsgs = e.effects(
  {
    /** The cart is to know of the way too: the next order is made of it. */
    changeStore: e.payload<{readonly storeId: number; readonly shippingMethodKind: EShippingMethodKind}>(),
    /** Listens from now on, and answers when the cart's next changes have been written. */
    awaitWrites: e.payload<{readonly resultMsg: AnswerType<{readonly ok: boolean}>}>(),
  },
  'fmodule-shipping-type-switcher/effects',
);
