import {formatNumber, roundToMillionths} from '@lmco/core-utils';

const ONE_DIGIT = {minimumFractionDigits: 1, maximumFractionDigits: 1};

/** Formats numbers for display in Russian. */
export const NumberFormatter = {
  format: formatNumber,
  formatWithOneFractionDigit: (value: number): string => formatNumber(value, ONE_DIGIT),
  convertRoublesToPennies: (roubles: number): number => Math.round(roundToMillionths(roubles * 100)),
} as const;

type Formatter = {readonly format: (value: number) => string};

const toKilograms = (grams: number, digits: number): string => {
  const scale = 10 ** digits;
  return (Math.round(roundToMillionths((grams * scale) / 1000)) / scale).toFixed(digits);
};

type Grams = number | null | undefined;

/** "1.5" for 1500. With a formatter as the first argument: "1,5", without trailing zeros. */
export function convertGramsToKg(grams: Grams, digits?: number): string | undefined;
export function convertGramsToKg(formatter: Formatter, grams: Grams, digits?: number): string | undefined;
export function convertGramsToKg(
  first: Formatter | Grams,
  second?: Grams,
  third?: number,
): string | undefined {
  if (typeof first === 'object' && first !== null)
    return second ? first.format(Number(toKilograms(second, third ?? 1))) : undefined;
  return first ? toKilograms(first, second ?? 1) : undefined;
}

export const mapHourToMilliseconds = (hours: number): number => hours * 3_600_000;
