import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

const msgs = m.messages(
  {
    ADULT_STATE_UPDATED: m.payload('void'),
    /** The current text of the input. */
    SET_QUANTITY: m.payload<{readonly value: string}>(),
    ON_ADD_BUTTON_PRESSED: m.payload('void'),
    UPDATE_CART: m.payload('void'),
    CLOSE: m.payload('void'),
  },
  '@fmodule-product-custom-input',
);
export type Msg = MessageOf<typeof msgs>;

export const adultStateUpdated = msgs.ADULT_STATE_UPDATED;
export const setQuantity = (value: string) => msgs.SET_QUANTITY({value});
export const onAddButtonPress = msgs.ON_ADD_BUTTON_PRESSED;
export const updateCart = msgs.UPDATE_CART;
export const closeModal = msgs.CLOSE;
