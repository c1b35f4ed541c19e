export const convertToLowerCase = (text: string): string => text.toLowerCase();

export const capitalizeFirstLetter = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);

/** The same number for the same text: by it a device knows again what it mustn't keep in clear. */
export const digest = (text: string): number =>
  [...text].reduce((hash, letter) => (Math.imul(hash, 31) + letter.codePointAt(0)!) | 0, 0);

/** The place of a count's word form in "one, few, many": 1 товар, 3 товара, 5 товаров; also 1,5 товара. */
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

/** For forms: a slip is found, and no address that exists is refused. */
export const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;
