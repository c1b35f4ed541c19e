export {SHIPPING_RATE_SELECT} from '@lmco/fmodule-delivery-dates';
export {FLOAT_BUTTON_HEIGHT, SAVE_BUTTON_BOTTOM, SCROLL_TO_FIELD_TIMEOUT} from './src/ids';
export type {AvailableDay, OfferedRate} from './src/post-order';
export {
  convertAvailableDays,
  convertGetShippingRateResponse,
  DATE_WITHOUT_TIMEZONE_LENGTH,
  makeHttpHandlers,
} from './src/post-order';
export {getLoadedRateInfo, needToReloadRouteData} from './src/state';
export {createKeyByDate} from './src/update';
