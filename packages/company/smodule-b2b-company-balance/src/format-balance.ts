import {formatRoublesWithKopecks} from '@lmco/utils-formatters';

/** Formats a balance like the sums of orders and documents: "−12 480,50 ₽". A debt has a real minus sign. */
export const formatBalance = (roubles: number): string =>
  `${roubles < 0 ? '\u2212' : ''}${formatRoublesWithKopecks(Math.abs(roubles))}`;
