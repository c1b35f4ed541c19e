export {makeSharedOnboardingStories} from './src/api';
export {adsOnboardingStories, onboardingStories} from './src/ids';
