const MAX_DIGITS = 7;

/** Reads an amount such as "1234,5": roubles, and kopecks after a comma. */
const parseSum = (text: string): string => {
  const [roubles = '', ...kopecks] = text
    .replaceAll('.', ',')
    .replace(/[^\d,]/g, '')
    .split(',');
  const whole = roubles.replace(/^0+(?=\d)/, '').slice(0, MAX_DIGITS);
  return kopecks.length === 0 ? whole : `${whole || '0'},${kopecks.join('').slice(0, 2)}`;
};

/**
 * Returns the typed amount. The field ends with the rouble sign, so deleting the sign means the digit before
 * it.
 */
export const parseTypedAmount = (text: string, before: string): string => {
  const sum = parseSum(text);
  return text.length < before.length && sum === parseSum(before) ? sum.slice(0, -1) : sum;
};

export const toAmount = (typed: string): number => Number(typed.replace(',', '.'));
export const toTypedText = (amount: number): string => String(amount).replace('.', ',');
