export type {FormatterOptions} from './src/dates';
export {DateFormatter, dateFormatter, fixingTimezone, ISO_TIMEZONE, TIME_FORMAT} from './src/dates';
export {getFormattedDistance, withDistance} from './src/distance';
export {convertGramsToKg, mapHourToMilliseconds, NumberFormatter} from './src/numbers';
export type {SplitPrice, SplittedPrice} from './src/prices';
export {
  centsToRub,
  convertCurrencyAndRoundToBigger,
  displayCurrency,
  formatBalance,
  formatOldPrice,
  formatPlainPrice,
  formatPrice,
  getFormattedPrice,
  priceFormatter,
  rubToCents,
  splitPrice,
  splittedPrice,
  writeRoubles,
} from './src/prices';
export type {FormattedQuantity} from './src/quantity';
export {formatQuantity, getFormattedVolume, getQuantityLabel, t, writeQuantity} from './src/quantity';
export {capFirst, chooseBy, lowercase, lowerFirst, uppercase} from './src/texts';
