import {roundToMillionths} from '@lmco/core-utils';
import {EUnit} from '@lmco/smodule-analytics';
import type {Product} from '@lmco/smodule-products';
import {
  EPriceType,
  EProductVolume,
  formatQuantity,
  GRAMS_IN_ONE_KILOGRAM,
  getFormattedVolume,
  getLineItemInfo,
  getQuantity,
  getQuantityLabel,
} from '@lmco/smodule-products';
import {NumberFormatter} from '@lmco/utils-formatters';
import {t} from './texts';

/** Goods whose packs say no weight can only be counted. */
export const isPricePerKilo = ({priceType, gramsPerUnit}: Product): boolean =>
  priceType === EPriceType.PER_KILO && gramsPerUnit > 0;

/** So many packs, in the unit in which the product shows them: grams below a kilogram. */
export const getFormattedQuantity = (product: Product, count: number) => {
  const {formattedQuantity: quantity, volumeType} = formatQuantity(product, getQuantity(product, count));
  return {volumeType, quantity, formattedQuantity: NumberFormatter.format(quantity)};
};

/** By how much the amount can grow: one pack, in the unit of the field. */
export const getPerItemQuantity = (product: Product): number =>
  isPricePerKilo(product) ? getFormattedQuantity(product, 1).quantity : 1;

/** The unit of the field. */
export const getProductUnit = (product: Product): EUnit => {
  if (!isPricePerKilo(product)) return EUnit.Items;
  return getFormattedQuantity(product, 1).volumeType === EProductVolume.Grams ? EUnit.G : EUnit.Kg;
};

const MOST_DIGITS = 6;
const GRAM_DIGITS = 3;

/** What a field keeps of a typed or pasted text: a number with a decimal comma, to the gram. */
export const getSanitizedNumber = (text: string): string => {
  const [whole = '', ...rest] = text.replace(/[^\d.,]/g, '').split(/[.,]/);
  const digits = whole.replace(/^0+(?=\d)/, '').slice(0, MOST_DIGITS);
  return rest.length > 0 ? `${digits || 0},${rest.join('').slice(0, GRAM_DIGITS)}` : digits;
};

/** Fewer grams than that are nobody's purchase, and nobody carries so many kilograms home. */
const FEWEST_GRAMS = 100;

/**
 * Nobody weighs parts of a gram: who types a comma there means kilograms. So does who sees "1,5 кг" in the cart and types
 * "2". `cartPacks` is what the cart holds.
 */
const isTypedInKilograms = (product: Product, quantity: string, cartPacks: number): boolean => {
  if (getProductUnit(product) !== EUnit.G) return false;
  if (quantity.includes(',')) return true;
  return (
    Number(quantity) > 0 &&
    Number(quantity) < Math.min(getPerItemQuantity(product), FEWEST_GRAMS) &&
    getFormattedQuantity(product, cartPacks).volumeType === EProductVolume.Kilograms
  );
};

/** The typed amount in the unit of the field; 0 when it isn't a number. */
export const readQuantity = (product: Product, quantity: string, cartPacks: number): number => {
  const amount = Number(quantity.replace(',', '.')) || 0;
  // Only weighed goods come in parts.
  if (!isPricePerKilo(product)) return Math.floor(amount);
  return isTypedInKilograms(product, quantity, cartPacks)
    ? Math.round(amount * GRAMS_IN_ONE_KILOGRAM)
    : amount;
};

/** What stands behind the typed number. */
export const getTypedUnit = (product: Product, quantity: string, cartPacks: number): string =>
  getFormattedVolume(
    product,
    isTypedInKilograms(product, quantity, cartPacks)
      ? EProductVolume.Kilograms
      : getFormattedQuantity(product, 1).volumeType,
  );

/** So many packs as they would be typed: "1500 г" where the cart says "1,5 кг". */
export const getPlaceholder = (product: Product, packs: number): string =>
  getQuantityLabel(
    product,
    String(roundToMillionths(packs * getPerItemQuantity(product))).replace('.', ','),
    getFormattedQuantity(product, 1).volumeType,
  );

/** Whole packs for an amount in the unit of the field. */
export const getPacksFromQuantity = (product: Product, amount: number): number =>
  Math.round(roundToMillionths(amount / getPerItemQuantity(product)));

/** The packs that a typed amount means. Whoever wants some of it gets one at least. */
export const getCount = (product: Product, entered: number): number =>
  entered > 0 ? Math.max(getPacksFromQuantity(product, entered), 1) : 0;

/** The packs that the cart will take. */
export const getValue = ({maxPerOrder}: Product, count: number): number =>
  maxPerOrder ? Math.min(count, maxPerOrder) : count;

/** So many packs, as texts: "1,5", "кг" and "1,5 кг". */
export const getFormattedPriceInfo = (product: Product, value: number) => {
  const {formattedQuantity, volumeType} = getFormattedQuantity(product, value);
  return {
    formattedQuantity,
    formattedVolume: getFormattedVolume(product, volumeType),
    formattedValue: getQuantityLabel(product, formattedQuantity, volumeType),
  };
};

/** Where the customer gets another amount than the typed one, it says which. */
export const getRemainingText = (product: Product, entered: number, showRounding: boolean): string => {
  const count = getCount(product, entered);
  const {formattedValue} = getFormattedPriceInfo(product, getValue(product, count));
  if (getValue(product, count) < count) return t('labels.remaining', {value: formattedValue});
  const isWhole = roundToMillionths(count * getPerItemQuantity(product)) === roundToMillionths(entered);
  return showRounding && !isWhole ? t('labels.willAddWeight', {weight: formattedValue}) : '';
};

/** How the product is sold: `value` is one pack, written with its unit. */
export const getAddByText = (product: Product, value: string): string => {
  switch (product.priceType) {
    case EPriceType.PER_ITEM:
      return t('labels.addByItem', {value});
    case EPriceType.PER_KILO:
      return t('labels.addByKilo', {value});
    case EPriceType.PER_PACK:
    case EPriceType.PER_PACKAGE:
      return product.humanVolume ? t('labels.addByPack', {value, volume: product.humanVolume}) : '';
    default:
      return '';
  }
};

/** What the button does, at the price that the cart will say. */
export const getAddButtonText = (
  product: Product,
  entered: number,
  forceClose: boolean,
  isChanged: boolean,
): string => {
  if (forceClose || !isChanged) return t('labels.close');
  const packs = getValue(product, getCount(product, entered));
  return t('labels.add', {
    weight: getFormattedPriceInfo(product, packs).formattedValue,
    price: NumberFormatter.format(Math.round(getLineItemInfo({packs}, product).total)),
  });
};
