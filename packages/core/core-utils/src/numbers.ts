export const clamp = (value: number, min: number, max: number): number => Math.min(Math.max(value, min), max);

/** A missing value and an empty text are no numbers either. */
export const toNotNaNNumberOr = <Fallback>(value: unknown, fallback: Fallback): number | Fallback => {
  if (value === null || value === undefined || (typeof value === 'string' && value.trim() === ''))
    return fallback;
  const number = Number(value);
  return Number.isNaN(number) ? fallback : number;
};

export const toNotNanNumberOrZero = (value: unknown): number => toNotNaNNumberOr(value, 0);

export const toNumberOrZero = toNotNanNumberOrZero;

export const calculatePercentage = (part: number, whole: number): number => Math.round((part / whole) * 100);

/** Removes what binary fractions leave behind: 33.3 * 3 is 99.89999999999999, but costs 99.9. */
export const roundToMillionths = (value: number): number => Number(value.toFixed(6));

/** What is missing to a sum, in whole roubles: nobody is to be a kopeck short. */
export const getMissingRoubles = (wanted: number, amount: number): number =>
  Math.max(Math.ceil(roundToMillionths(wanted - amount)), 0);

/** iOS rounds a half to the even digit, other systems up: 4.25 would be "4,2" there and "4,3" here. */
const roundHalfUp = (value: number, digits: number): number => {
  const shift = 10 ** digits;
  return (Math.sign(value) * Math.round(roundToMillionths(Math.abs(value) * shift))) / shift;
};

/** To make a formatter costs a hundred times as much as to use it, so each kind is made once. */
const formatters = new Map<string, (value: number) => string>();

const makeFormatter = (options: Intl.NumberFormatOptions): ((value: number) => string) => {
  const {maximumFractionDigits: most, minimumFractionDigits: least} = options;
  // Money has two digits at least, and phones throw when that is more than the most that was asked for.
  const minimumFractionDigits = least ?? (most !== undefined && most < 2 ? 0 : undefined);
  const formatter = new Intl.NumberFormat('ru', {...options, minimumFractionDigits});
  const digits = formatter.resolvedOptions().maximumFractionDigits ?? 0;
  return value => formatter.format(roundHalfUp(value, digits));
};

/** "1 234,5": the Russian form, with non-breaking spaces between the groups. */
export const formatNumber = (value: number, options?: Intl.NumberFormatOptions): string => {
  const key = options === undefined ? '' : JSON.stringify(options);
  let format = formatters.get(key);
  if (format === undefined) {
    format = makeFormatter(options ?? {});
    formatters.set(key, format);
  }
  return format(value);
};
