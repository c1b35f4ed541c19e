/** Roubles. */
export const AMOUNT_LIMITS = {from: 1, to: 10_000_000} as const;

const AMOUNT_PATTERN = /^(\d+)(?:\.(\d{1,2}))?$/;

/** Reads a typed or pasted sum: "12 480,50 ₽" gives 12480.5. Returns `null` if the text isn't a sum. */
export const parseAmount = (text: string): number | null => {
  const plain = text.replace(/[\s\u2009₽]|руб\.?|р\.?$/g, '').replace(',', '.');
  return AMOUNT_PATTERN.test(plain) ? Number(plain) : null;
};

export const getAmountError = (text: string): 'wrong' | 'small' | 'large' | null => {
  const amount = parseAmount(text);
  if (amount === null) return 'wrong';
  if (amount < AMOUNT_LIMITS.from) return 'small';
  return amount > AMOUNT_LIMITS.to ? 'large' : null;
};
