export {publicOlvaPrimeNativeSaleApi} from './src/api';
export {
  OLVA_PRIME_NATIVE_SALE,
  OLVA_PRIME_NATIVE_SALE_V2,
  OLVA_PRIME_PARTNER_OFFER_DETAILS_MODAL,
} from './src/ids';
