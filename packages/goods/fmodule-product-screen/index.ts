export {
  getProductOperationsAnalytics,
  getProductScreenQuantityLabel as getQuantityLabel,
} from '@lmco/smodule-products';
export {getIncompleteGroups, toggleOption} from './src/dish/choice';
export type {OfferModalMsg, ProductViewMsg} from './src/dish/messages';
export {
  close,
  makeAddToCart,
  makeBuyProductPressed,
  makeCloseModalPressed,
  makeOptionChange,
  minusOne,
  nutritionTabChange,
  playVibrationFeedback,
  plusOne,
  productViewed,
  shareProduct,
} from './src/dish/messages';
export type {ProductAnalyticsParams} from './src/params';
export {publicApi} from './src/screen/api';
export type {Flags} from './src/screen/ids';
export {productScreen} from './src/screen/ids';
export type {Msg} from './src/screen/messages';
export {msgs} from './src/screen/messages';
export type {ProductAnswer} from './src/screen/server';
export {ProductHttpSchema} from './src/screen/server';
export type {State} from './src/screen/state';
export {StateType} from './src/screen/state';
