import type {StateSource} from '@lmco/core-runtime';
import {waitUntil} from '@lmco/core-runtime';
import type {FeatureOnboarding} from './features';
import {featureOnboarding} from './ids';
import type {FeatureOnboardingState} from './state';

export const spawnFeatureOnboardingModule = () => featureOnboarding.spawn();

/** The startup step that loads which hints the customer has already seen. */
export const makeSharedFeatureOnboarding = () => ({
  id: featureOnboarding.id,
  run: async (resolve: () => void): Promise<void> => {
    const [, handle] = await spawnFeatureOnboardingModule();
    await waitUntil(handle, ({type}) => type === 'READY');
    resolve();
  },
});

export const getPublicStateFromEnv = (from: StateSource): FeatureOnboardingState | undefined =>
  featureOnboarding.read(from);

export const isShownOnboardingFromEnv = (from: StateSource, id: FeatureOnboarding): boolean => {
  const state = getPublicStateFromEnv(from);
  return state?.type === 'READY' && state.data.featureOnboardings[id] === true;
};
