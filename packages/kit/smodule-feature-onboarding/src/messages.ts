import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {FeatureOnboarding} from './features';

/** Of the hints of a screen the highest shows; one that follows what the customer has just done comes before all. */
export type HintPriority = number | 'ACTION';

export type Hint = {
  readonly feature: FeatureOnboarding;
  readonly screenName: string;
  readonly priority: HintPriority;
};

export const featureOnboardingMsgs = m.messages({
  receiveOnboardings: m.payload<StoredText>(),
  /** Sets the mark that a hint was shown. */
  updateOnboardingShown: m.payload<{readonly feature: FeatureOnboarding; readonly shown: boolean}>(),
  /** Clears the mark that the device keeps: the hint may come on a later visit. */
  resetOnboardingShownPersistent: m.payload<FeatureOnboarding>(),
  screenChanged: m.payload<{readonly screenName: string}>(),
  showOnboardingWithMaxPriorityOnScreen: m.payload<{readonly screenName: string}>(),
  showOnboardingImmediately: m.payload<Hint>(),
  requestToShow: m.payload<Hint>(),
  removeOnboarding: m.payload<Omit<Hint, 'priority'>>(),
  /** The customer sees it now. */
  trackOnboardingViewed: m.payload<Omit<Hint, 'priority'>>(),
  trackOnboardingClosed: m.payload<Omit<Hint, 'priority'>>(),
  appStateChanged: m.payload<AppStateChange>(),
  /** No other window opens by itself now. */
  turnCame: m.payload('void'),
  /** What the device knows at this very moment: another tab may have shown the hint meanwhile. */
  marksChecked: m.payload<StoredText>(),
});
export type FeatureOnboardingMsg = MessageOf<typeof featureOnboardingMsgs>;
