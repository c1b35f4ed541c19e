import {ADS_NEW_ONBOARDING_STORIES, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {adsOnboardingStories, onboardingStories} from './ids';

/** Starts the slides that the feature flag chooses. The app's start doesn't wait for them. */
export const makeSharedOnboardingStories = () => ({
  id: onboardingStories.id,
  run: async (resolve: () => void): Promise<void> => {
    const [{enabled: isNew}] = publicFeatureFlagsApi.getFeatureState(ADS_NEW_ONBOARDING_STORIES);
    await (isNew ? adsOnboardingStories.spawn() : onboardingStories.spawn());
    resolve();
  },
});
