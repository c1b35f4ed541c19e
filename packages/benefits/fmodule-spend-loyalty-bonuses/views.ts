export {OlvaLoyaltyCheckoutButton} from './src/views/checkout-button';
