import {NumberFormatter} from '@lmco/utils-formatters';

const GRAMS_IN_KILOGRAM = 1000;
/** In kilograms. Below this weight, one decimal place is too coarse: 40 g would become 0 kg. */
const SMALL_WEIGHT_KG = 0.1;

export const convertToKg = (grams: number): number => {
  const kilograms = grams / GRAMS_IN_KILOGRAM;
  const scale = kilograms < SMALL_WEIGHT_KG ? 100 : 10;
  return Math.round(kilograms * scale) / scale;
};

export const getFormattedWeight = (grams: number | null | undefined): string | undefined =>
  grams ? NumberFormatter.format(convertToKg(grams)) : undefined;

export const getFormattedPrice = (price: number): string =>
  NumberFormatter.format(price, {minimumFractionDigits: 2});
