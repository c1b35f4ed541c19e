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
  /**
   * The customer continues without the products that are only sold in the store. These wait until the
   * customer chooses pickup after all.
   */
  restLeft: m.payload('void'),
  /** The customer is old enough for the products. */
  ageConfirmed: m.payload<{readonly extra: Press}>(),
  /** Products of the order that the pickup place doesn't have in full. */
  lossesFound: m.payload<readonly ShipLoss[]>(),
  tapConfirm: m.payload('void'),
  tapCancel: m.payload('void'),
  /** The question was closed without an answer. */
  tapCloseModal: m.payload('void'),
  /** The pickup place has everything. */
  completeTransferOrder: m.payload('void'),
  /** Another module has changed the delivery method, and wants this to be reported. */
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
    /** Checks whether the pickup place has the whole order. */
    findLosses: e.payload<
      Pick<Transfer, 'startedAt'> & {readonly address: ShipAddress; readonly storeId: number}
    >(),
    /** The previous pickup place has nothing of the order, but the nearest point may. */
    tryNearestPickupPoint: e.payload<{readonly retailerId: string | number; readonly press: Press}>(),
    /** Used after a lost response, because the delivery method may have changed all the same. */
    reloadOrder: e.payload<{readonly target: EShippingMethodKind; readonly error: Error}>(),
    /** Changes the delivery method of the cart too, because the next order is created from it. */
    changeStore: e.payload<{
      readonly storeId: number;
      readonly shippingMethodKind: EShippingMethodKind;
      readonly losses: readonly ShipLoss[] | undefined;
    }>(),
  },
  'fmodule-shipping-type-switcher/effects',
);
