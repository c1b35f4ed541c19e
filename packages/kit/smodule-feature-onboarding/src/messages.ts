import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {FeatureOnboarding} from './features';

/**
 * Each screen shows its hint with the highest priority. 'ACTION', for a hint about what the customer has just
 * done, is above all numbers.
 */
export type HintPriority = number | 'ACTION';

export type Hint = {
  readonly feature: FeatureOnboarding;
  readonly screenName: string;
  readonly priority: HintPriority;
};

export const featureOnboardingMsgs = m.messages({
  receiveOnboardings: m.payload<StoredText>(),
  /** Sets whether the hint counts as seen. */
  updateOnboardingShown: m.payload<{readonly feature: FeatureOnboarding; readonly shown: boolean}>(),
  /** Removes the stored mark, so the hint can appear again after a restart. */
  resetOnboardingShownPersistent: m.payload<FeatureOnboarding>(),
  screenChanged: m.payload<{readonly screenName: string}>(),
  showOnboardingWithMaxPriorityOnScreen: m.payload<{readonly screenName: string}>(),
  showOnboardingImmediately: m.payload<Hint>(),
  requestToShow: m.payload<Hint>(),
  removeOnboarding: m.payload<Omit<Hint, 'priority'>>(),
  /** The hint has become visible. */
  trackOnboardingViewed: m.payload<Omit<Hint, 'priority'>>(),
  trackOnboardingClosed: m.payload<Omit<Hint, 'priority'>>(),
  appStateChanged: m.payload<AppStateChange>(),
  /** No other hint, dialog or bottom sheet opens by itself now, so the hint may appear. */
  popUpAllowed: m.payload('void'),
  /** The stored marks, read again right before the hint appears, because another tab may have shown it. */
  marksChecked: m.payload<StoredText>(),
});
export type FeatureOnboardingMsg = MessageOf<typeof featureOnboardingMsgs>;
