import type {Env} from '@lmco/core-runtime';
import {ads} from './ids';
import type {OnboardingItem} from './items';
import {hasContent} from './state';

/** Returns the full-screen slides of a placement. */
export const getOnboardingSlides = (
  env: Pick<Env, 'state'>,
  instanceId: string,
): readonly OnboardingItem[] => {
  const state = ads.read(env, instanceId);
  return state && hasContent(state) && state.data.content.contentType === 'onboarding'
    ? state.data.content.items
    : [];
};
