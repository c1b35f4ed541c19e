import {e} from '@lmco/core-runtime';
import type {ChangeRequest} from './state';

export const effects = e.effects({open: e.payload<ChangeRequest>()}, 'fmodule-change-shipping-rate/effects');

/**
 * Opens the time slots that a shipment of a placed order can be moved to, or explains why it can't be moved.
 */
export const openChangeShippingRate = effects.open;
