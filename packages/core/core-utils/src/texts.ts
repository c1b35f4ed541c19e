export const convertToLowerCase = (text: string): string => text.toLowerCase();

export const capitalizeFirstLetter = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);

/** Returns a hash, by which the device recognises a text that it must not store in plain form. */
export const digest = (text: string): number =>
  [...text].reduce((hash, letter) => (Math.imul(hash, 31) + letter.codePointAt(0)!) | 0, 0);

/**
 * Returns the index of the word form for a count in "one, few, many": 1 товар, 3 товара, 5 товаров, 1,5
 * товара.
 */
export const pluralForm = (count: number): 0 | 1 | 2 => {
  const amount = Math.abs(count);
  if (!Number.isInteger(amount)) return 1;
  const ones = amount % 10;
  const tens = Math.floor(amount / 10) % 10;
  if (tens === 1 || ones === 0 || ones > 4) return 2;
  return ones === 1 ? 0 : 1;
};

export type PluralNoun = {
  readonly amount: number;
  readonly one: string;
  readonly few: string;
  readonly many: string;
};

export const pluralNoun = ({amount, one, few, many}: PluralNoun): string =>
  [one, few, many][pluralForm(amount)]!;

/** For forms. Catches typing errors without rejecting any valid address. */
export const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;
