import {pluralForm} from '@lmco/core-utils';
import {Colors} from '@lmco/dsgn-sstm';
import {formatQuantity, NumberFormatter, t as tProducts, writeQuantity} from '@lmco/utils-formatters';
import {EPriceType, GRAMS_IN_ONE_KILOGRAM} from './codes';
import type {Product} from './product';
import {t} from './texts';

/** What a quantity costs that is large enough to be cheaper; `null` when it isn't. */
export const getBmplPrice = (bmplValues: Product['bmplValues'], quantity: number): number | null => {
  if (typeof bmplValues !== 'object' || bmplValues === null) return null;
  let reached = 0;
  for (const key of Object.keys(bmplValues)) {
    const threshold = Number(key) || 0;
    if (threshold <= quantity && threshold > reached) reached = threshold;
  }
  const price = reached > 0 && bmplValues[String(reached)];
  return price ? price * quantity : null;
};

type Weighed = Pick<Product, 'priceType' | 'gramsPerUnit'>;

/** What a cart's line holds, as it is counted: kilograms of weighed goods, packs of all others. */
export const getQuantity = ({priceType, gramsPerUnit}: Weighed, packs: number): number =>
  priceType === EPriceType.PER_KILO ? (packs * gramsPerUnit) / GRAMS_IN_ONE_KILOGRAM : packs;

/** The quantity of ready food in the cart; "0 шт" before it is there. */
export const getReadyFoodQuantityLabel = (product: Weighed | undefined, packs = 0): string => {
  if (!product) return '';
  const {formattedQuantity, volumeType} = formatQuantity(product, getQuantity(product, packs));
  return writeQuantity(product, NumberFormatter.format(packs === 0 ? 0 : formattedQuantity), volumeType);
};

const spokenUnits = {
  g: 'grams',
  kg: 'kilograms',
  l: 'liters',
  ml: 'milliliters',
  items: 'items',
  tablets: 'tablets',
  capsule: 'capsules',
  gigabyte: 'gigabytes',
  centimeter: 'centimeters',
  meters: 'meters',
} as const;

const isSpokenUnit = (code: string): code is keyof typeof spokenUnits => Object.hasOwn(spokenUnits, code);

/** How a screen reader says the unit of a pack's size. */
export const getAccessibilityVolumeType = (code: string): string =>
  isSpokenUnit(code) ? tProducts(`accessibility.volumeTypes.${spokenUnits[code]}`) : '';

const dayTexts = [
  'card.oneDayRemains',
  'card.fourOrLessDaysRemains',
  'card.moreThanFourDaysRemains',
] as const;

/** "Еще 21 день". */
export const getDaysLabel = (days: number): string => t(dayTexts[pluralForm(days)], {value: days});

export const getColorPrice = (isDiscounted: boolean): string =>
  isDiscounted ? Colors.colorAccentSecondary : Colors.black100;

const DAY = 24 * 60 * 60 * 1000;

/** Days until a discount ends, the begun one too; nothing once it is over, and for one without an end. */
export const getDaysLeft = (endsAt: string | null | undefined, now: number): number | undefined => {
  const days = Math.ceil((Date.parse(endsAt ?? '') - now) / DAY);
  return days > 0 ? days : undefined;
};
