const MOST_DIGITS = 7;

/** Reads an amount such as "1234,5": roubles, and kopecks after a comma. */
const sumIn = (text: string): string => {
  const [roubles = '', ...kopecks] = text
    .replaceAll('.', ',')
    .replace(/[^\d,]/g, '')
    .split(',');
  const whole = roubles.replace(/^0+(?=\d)/, '').slice(0, MOST_DIGITS);
  return kopecks.length === 0 ? whole : `${whole || '0'},${kopecks.join('').slice(0, 2)}`;
};

/**
 * Returns the typed amount. The field ends with the rouble sign, so deleting the sign means the digit before
 * it.
 */
export const readTyped = (text: string, before: string): string => {
  const sum = sumIn(text);
  return text.length < before.length && sum === sumIn(before) ? sum.slice(0, -1) : sum;
};

export const toAmount = (typed: string): number => Number(typed.replace(',', '.'));
export const toTyped = (amount: number): string => String(amount).replace('.', ',');
