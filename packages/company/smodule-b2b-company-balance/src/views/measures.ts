/** Height of the balance line in the checkout, including the gap above it. */
export const CHECKOUT_LINE_HEIGHT = 52;
