import {DOUBLE_PRESS_MS} from '@lmco/core-utils';

let addedAt = 0;

/** A product goes into the cart, and its button becomes a counter under the finger. */
export const noteAdded = (): void => {
  addedAt = Date.now();
};

/** The second half of a double tap is meant for the button that was there, not for what lies there now. */
export const isSecondPress = (): boolean => Date.now() - addedAt < DOUBLE_PRESS_MS;
