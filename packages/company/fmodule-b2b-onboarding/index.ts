export {publicOnboardingApi} from './src/api';
export {B2B_ONBOARDING_SCREENS} from './src/ids';
