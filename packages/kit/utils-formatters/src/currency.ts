export const SIGN = '₽';

/** It never breaks into two lines. */
export const displayCurrency = (text: string): string => `${text}\u00a0${SIGN}`;
