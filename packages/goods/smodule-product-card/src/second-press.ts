import {DOUBLE_PRESS_MS} from '@lmco/core-utils';

let lastAddedAt = 0;

/**
 * Call this when a product is added to the cart, because its button then becomes a counter under the finger.
 */
export const rememberAdding = (): void => {
  lastAddedAt = Date.now();
};

/**
 * Whether this is the second half of a double tap. It was meant for the previous button, not for the one that
 * is there now.
 */
export const isSecondPress = (): boolean => Date.now() - lastAddedAt < DOUBLE_PRESS_MS;
