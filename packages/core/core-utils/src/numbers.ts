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

/** To make a formatter costs a hundred times as much as to use it, so each kind is made once. */
const formatters = new Map<string, Intl.NumberFormat>();

const makeFormatter = (options: Intl.NumberFormatOptions): Intl.NumberFormat => {
  const {maximumFractionDigits: most, minimumFractionDigits: least} = options;
  // Money has two digits at least, and phones throw when that is more than the most that was asked for.
  const minimumFractionDigits = least ?? (most !== undefined && most < 2 ? 0 : undefined);
  return new Intl.NumberFormat('ru', {...options, minimumFractionDigits});
};

/** "1 234,5": the Russian form, with non-breaking spaces between the groups. */
export const formatNumber = (value: number, options?: Intl.NumberFormatOptions): string => {
  const key = options === undefined ? '' : JSON.stringify(options);
  let formatter = formatters.get(key);
  if (formatter === undefined) {
    formatter = makeFormatter(options ?? {});
    formatters.set(key, formatter);
  }
  return formatter.format(value);
};
