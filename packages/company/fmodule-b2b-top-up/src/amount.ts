/** Roubles. */
export const AMOUNT_LIMITS = {from: 1, to: 10_000_000} as const;

const SUM = /^(\d+)(?:\.(\d{1,2}))?$/;

/** "12 480,50 ₽" → 12480.5: sums come from letters and tables. Nothing when it is no sum. */
export const readAmount = (text: string): number | null => {
  const plain = text.replace(/[\s\u2009₽]|руб\.?|р\.?$/g, '').replace(',', '.');
  return SUM.test(plain) ? Number(plain) : null;
};

export const findAmountProblem = (text: string): 'wrong' | 'small' | 'large' | null => {
  const amount = readAmount(text);
  if (amount === null) return 'wrong';
  if (amount < AMOUNT_LIMITS.from) return 'small';
  return amount > AMOUNT_LIMITS.to ? 'large' : null;
};
