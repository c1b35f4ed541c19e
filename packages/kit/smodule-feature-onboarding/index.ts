export {
  getPublicStateFromEnv,
  isShownOnboardingFromEnv,
  makeSharedFeatureOnboarding,
  spawnFeatureOnboardingModule,
} from './src/api';
export {EFeatureOnboarding} from './src/features';
export {featureOnboarding} from './src/ids';
export type {FeatureOnboardingMsg} from './src/messages';
export {featureOnboardingMsgs} from './src/messages';
export type {FeatureOnboardingState} from './src/state';
export {isOnboardingWasShowFromState} from './src/state';
