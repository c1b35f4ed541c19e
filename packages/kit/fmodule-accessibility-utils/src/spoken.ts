import {roundToMillionths} from '@lmco/core-utils';
import {accessibilityTranslate as t} from './texts';

const readNumber = (text: string): number =>
  Number.parseFloat(text.replace(/[^\d.,]/g, '').replace(',', '.'));

/** A price in words, for the label of a control: "99 рублей 90 копеек". */
export const formatAccessibilityPrice = (value: number | string): string => {
  const price = typeof value === 'number' ? value : readNumber(value);
  if (!Number.isFinite(price)) return '';
  const total = Math.round(roundToMillionths(price * 100));
  const kopecks = Math.abs(total % 100);
  const roubles = t('currency.rubles', {count: Math.trunc(total / 100)});
  return kopecks === 0 ? roubles : `${roubles} ${t('currency.kopecks', {count: kopecks})}`;
};

/** The spoken form of "Карта •• 4410", because screen readers read each dot. */
export const describeCard = (lastDigits: string): string => t('card', {digits: lastDigits});

/** The spoken form of what a counter shows as "2 шт, 79,80 ₽". */
export const describeInCart = (quantity: string, total: number | string): string =>
  t('inCart', {quantity: formatProductUnit(quantity), price: formatAccessibilityPrice(total)});

type Unit = 'г' | 'кг' | 'мл' | 'л' | 'шт' | 'уп';

// Matches the character before the unit instead of using a lookbehind, which older browsers don't support.
const UNIT = /(^|[^а-яё])(?:(\d+(?:[.,]\d+)?)\s*)?(кг|г|мл|л|шт|уп)(?![а-яё])\.?/gi;

/** A product's unit in words: "500 г" is read as "500 граммов", "за шт." as "за штуку". */
export const formatProductUnit = (text: string): string =>
  text.replace(UNIT, (_, before: string, amount: string | undefined, short: string) => {
    const key = `units.${short.toLowerCase() as Unit}` as const;
    if (amount === undefined) return before + t(key, {count: 1, context: 'each'});
    const count = Number(amount.replace(',', '.'));
    // A fraction takes the same form as the number two: "1,5 килограмма".
    return `${before}${amount} ${t(key, {count: Number.isInteger(count) ? count : 2})}`;
  });
