import {formatBalance} from '@lmco/utils-formatters';

/** "−12 480 ₽": a debt has a real minus. */
export const writeBalance = (roubles: number): string => formatBalance(roubles).replace('-', '\u2212');
