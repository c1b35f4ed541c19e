import {NumberFormatter} from '@lmco/utils-formatters';

const GRAMS_IN_KILOGRAM = 1000;
/** In kilograms. Below this weight, one decimal place is too coarse: 40 g would become 0 kg. */
const LIGHT = 0.1;

export const convertToKg = (grams: number): number => {
  const kilograms = grams / GRAMS_IN_KILOGRAM;
  const scale = kilograms < LIGHT ? 100 : 10;
  return Math.round(kilograms * scale) / scale;
};

export const getFormattedWeight = (grams: number | null | undefined): string | undefined =>
  grams ? NumberFormatter.format(convertToKg(grams)) : undefined;

export const getFormattedPrice = (price: number): string =>
  NumberFormatter.format(price, {minimumFractionDigits: 2});
