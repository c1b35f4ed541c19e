export type {OnboardingShareCartTooltipProps} from './src/views/onboarding-share-cart-tooltip';
export {OnboardingShareCartTooltip} from './src/views/onboarding-share-cart-tooltip';
