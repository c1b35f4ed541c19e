import {e} from '@lmco/core-runtime';
import type {ChangeRequest} from './state';

export const effects = e.effects({open: e.payload<ChangeRequest>()}, 'fmodule-change-shipping-rate/effects');

/** Lets the customer move a shipment of a placed order to another hour, or says why it can't be moved any more. */
export const openChangeShippingRate = effects.open;
