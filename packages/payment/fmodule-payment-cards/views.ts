export {moduleDefinition} from './src/module';
export {FullScreenError} from './src/views/full-screen-error';
export {PaymentCardIcon} from './src/views/payment-card-icon';
export {PaymentCards, PaymentCardsView} from './src/views/payment-cards-screen';
