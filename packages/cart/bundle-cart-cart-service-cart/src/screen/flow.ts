/** Measures the time from the press that opens the cart until its first content is visible. */
export const CART_FLOW = 'cart_flow';
