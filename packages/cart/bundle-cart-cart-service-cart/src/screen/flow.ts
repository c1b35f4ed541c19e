/** Measures from the press that opens the cart until its first content stands. */
export const CART_FLOW = 'cart_flow';
