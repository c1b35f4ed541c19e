export const ROUBLE_SIGN = '₽';

/** Uses a no-break space, so the price and its sign stay on one line. */
export const displayCurrency = (text: string): string => `${text}\u00a0${ROUBLE_SIGN}`;
