export {RecsBeforeCheckoutSheet} from './src/views/recs-before-checkout-sheet';
