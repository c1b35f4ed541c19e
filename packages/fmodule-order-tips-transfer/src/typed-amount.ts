const MOST_DIGITS = 7;

const digitsOf = (text: string): string => text.replace(/\D/g, '').replace(/^0+/, '').slice(0, MOST_DIGITS);

/** The digits of what is typed. The field ends with the rouble sign: deleting that means the digit before it. */
export const readTyped = (text: string, before: string): string => {
  const digits = digitsOf(text);
  return text.length < before.length && digits === digitsOf(before) ? digits.slice(0, -1) : digits;
};
