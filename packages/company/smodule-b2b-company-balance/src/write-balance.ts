import {writeRoubles} from '@lmco/utils-formatters';

/** "−12 480,50 ₽": with kopecks as orders and papers have them. A debt has a real minus. */
export const writeBalance = (roubles: number): string =>
  `${roubles < 0 ? '\u2212' : ''}${writeRoubles(Math.abs(roubles))}`;
