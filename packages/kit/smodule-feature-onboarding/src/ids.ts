import {lateModule} from '@lmco/core-runtime';
import type {FeatureOnboardingMsg} from './messages';
import type {FeatureOnboardingState, State} from './state';

export const featureOnboarding = lateModule<FeatureOnboardingMsg, FeatureOnboardingState, undefined, State>(
  'feature-onboarding',
  'smodule',
);
