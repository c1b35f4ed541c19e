export {displayCurrency} from './src/currency';
export {DateFormatter, dateFormatter, fixingTimezone, ISO_TIMEZONE, TIME_FORMAT} from './src/dates';
export {getFormattedDistance, withDistance} from './src/distance';
export {convertGramsToKg, mapHourToMilliseconds, NumberFormatter} from './src/numbers';
export type {SplittedPrice} from './src/prices';
export {
  centsToRub,
  convertCurrencyAndRoundToBigger,
  formatBalance,
  formatOldPrice,
  formatPlainPrice,
  formatPrice,
  formatRoublesWithKopecks,
  getFormattedPrice,
  priceFormatter,
  rubToCents,
  splitPrice,
  splittedPrice,
} from './src/prices';
export {
  formatPacks,
  formatQuantity,
  formatQuantityText,
  getFormattedVolume,
  getQuantityLabel,
  t,
} from './src/quantity';
export {capFirst, chooseBy, lowercase, lowerFirst, uppercase} from './src/texts';
