/** Of the checkout's line, with the gap above it. */
export const CHECKOUT_LINE_HEIGHT = 52;
