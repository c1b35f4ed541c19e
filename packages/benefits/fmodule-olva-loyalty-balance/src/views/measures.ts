/** As wide as the word that stands there until the balance is known. */
export const BALANCE_BUTTON_WIDTH = 92;
