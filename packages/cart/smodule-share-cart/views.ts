export {OnboardingShareCartTooltip} from './src/views/onboarding-share-cart-tooltip';
