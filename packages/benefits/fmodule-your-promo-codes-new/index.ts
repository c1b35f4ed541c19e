export {getQueryParams, publicYourPromoCodesApi as publicYourPromoCodesApiNew} from './src/api';
export {YOUR_PROMO_CODES_SCREEN_NAME_NEW} from './src/ids';
