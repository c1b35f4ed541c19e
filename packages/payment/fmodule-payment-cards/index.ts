export {getCardName} from './src/card-name';
export {PAYMENT_CARDS_SCREEN} from './src/ids';
