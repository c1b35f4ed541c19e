import {formatPlainPrice, NumberFormatter} from '@lmco/utils-formatters';

/** "−12 480,50 ₽": with kopecks as orders and papers have them. A debt has a real minus. */
export const writeBalance = (roubles: number): string => {
  const {rouble, penny} = formatPlainPrice(Math.abs(roubles));
  return `${roubles < 0 ? '\u2212' : ''}${NumberFormatter.format(Number(rouble))}${penny}`;
};
