import {multiModule} from '@lmco/core-runtime';
import type {ShippingRateSelectFlags} from '@lmco/fmodule-delivery-dates';
import type {Msg} from './messages';
import type {State} from './state';

export const shippingRateSelect = multiModule<Msg, State, ShippingRateSelectFlags>(
  'fmodule-shipping-rate-select',
);
export const {moduleId} = shippingRateSelect;

/** The space for the button that floats above the time slots. */
export const FLOAT_BUTTON_HEIGHT = 88;
export const SAVE_BUTTON_BOTTOM = 16;
export const SCROLL_TO_FIELD_TIMEOUT = 100;
