/** The width of the word that is shown until the balance is known. */
export const BALANCE_BUTTON_WIDTH = 92;
