export {OLVA_LOYALTY_BALANCE_MODAL} from './src/ids';
