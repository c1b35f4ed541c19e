import {areShipAddressesEqual} from '@lmco/core-utils';
import type {CartAddress, DoorField} from './records';

const DOOR: readonly DoorField[] = ['entrance', 'floor', 'apartment', 'comments', 'doorPhone'];

type MaybeAddress = CartAddress | null | undefined;

/**
 * The same door, not only the same house: the courier rings where the last word said. Whether they come up to it is chosen
 * in the checkout, and whoever names the door once more changes nothing about that.
 */
export const areCartAddressesSame = (a: MaybeAddress, b: MaybeAddress): boolean =>
  areShipAddressesEqual(a, b) && DOOR.every(field => (a?.[field] || null) === (b?.[field] || null));

/** The house alone: which flat it was is nobody else's business. */
export const withoutDoor = (address: CartAddress): CartAddress => ({
  ...address,
  entrance: null,
  floor: null,
  apartment: null,
  comments: null,
  doorPhone: null,
});
