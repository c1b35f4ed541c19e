export {publicOlvaLoyaltyBalanceApi} from './src/api';
export {OLVA_LOYALTY_BALANCE_MODAL} from './src/ids';
