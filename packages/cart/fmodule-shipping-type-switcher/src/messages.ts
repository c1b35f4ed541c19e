import type {ShipLoss} from '@lmco/cart-service';
import type {MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {EShippingMethodKind, ShipAddress} from '@lmco/core-utils';
import type {MethodChange} from './analytics';
import type {Press, Transfer} from './state';

export const CurrentOrderChangedMsgType = 'CURRENT_ORDER_CHANGED';

export const msgs = m.messages({
  PICKUP_PRESSED: m.payload<Press>(),
  DELIVERY_PRESSED: m.payload<Press>(),
  /** The customer goes on without what is only sold in the shop. It waits until they come for the order after all. */
  restLeft: m.payload('void'),
  /** The goods may be handed to this customer. */
  ageConfirmed: m.payload<{readonly extra: Press}>(),
  /** The order's goods that aren't all there where the customer would come for them. */
  lossesFound: m.payload<readonly ShipLoss[]>(),
  tapConfirm: m.payload('void'),
  tapCancel: m.payload('void'),
  /** The question was left without an answer. */
  tapCloseModal: m.payload('void'),
  /** Everything is there. */
  completeTransferOrder: m.payload('void'),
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
    /** Looks whether the store where the customer would come for the order has it all. */
    findLosses: e.payload<
      Pick<Transfer, 'startedAt'> & {readonly address: ShipAddress; readonly storeId: number}
    >(),
    /** Nothing of the order is there where the customer came before. The nearest point may have it. */
    tryNearest: e.payload<{readonly retailerId: string | number; readonly press: Press}>(),
    /** After a lost answer: the order may go the other way already. */
    readAgain: e.payload<{readonly target: EShippingMethodKind; readonly error: Error}>(),
    /** The cart is to know of the way too: the next order is made of it. */
    changeStore: e.payload<{
      readonly storeId: number;
      readonly shippingMethodKind: EShippingMethodKind;
      readonly losses: readonly ShipLoss[] | undefined;
    }>(),
  },
  'fmodule-shipping-type-switcher/effects',
);
