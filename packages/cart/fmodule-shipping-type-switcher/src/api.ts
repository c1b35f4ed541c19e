import type {Effects} from '@lmco/core-runtime';
import {shippingSwitcher} from './ids';
import {makeDeliveryPressedMsg, makePickupPressedMsg} from './messages';
import type {Press} from './state';

/** Switches the current order to delivery or pickup. */
export const publicShippingTypeSwitcherApi = {
  deliveryPressed: (press: Press): Effects => shippingSwitcher.send(makeDeliveryPressedMsg(press)),
  pickupPressed: (press: Press): Effects => shippingSwitcher.send(makePickupPressedMsg(press)),
  spawn: (): Effects => shippingSwitcher.start(),
};

/** For components: switches the order to pickup. */
export const choosePickup = (press: Press): void => shippingSwitcher.dispatch(makePickupPressedMsg(press));

export const spawnShippingTypeSwitcherModule = shippingSwitcher.spawn;
