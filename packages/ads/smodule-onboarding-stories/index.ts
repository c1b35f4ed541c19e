export {makeSharedOnboardingStories} from './src/api';
