import type {Effects} from '@lmco/core-runtime';
import {shippingSwitcher} from './ids';
import {makeDeliveryPressedMsg, makePickupPressedMsg} from './messages';
import type {Press} from './state';

/** Has the current order brought, or collected by the customer. */
export const publicShippingTypeSwitcherApi = {
  deliveryPressed: (press: Press): Effects => shippingSwitcher.send(makeDeliveryPressedMsg(press)),
  pickupPressed: (press: Press): Effects => shippingSwitcher.send(makePickupPressedMsg(press)),
  spawn: (): Effects => shippingSwitcher.start(),
};

/** For a view: the customer would rather come for the order. */
export const choosePickup = (press: Press): void => shippingSwitcher.dispatch(makePickupPressedMsg(press));

export const spawnShippingTypeSwitcherModule = shippingSwitcher.spawn;
