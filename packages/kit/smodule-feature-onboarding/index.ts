import {Config} from '@lmco/core-config';
import type {MessageOf} from '@lmco/core-runtime';
import {m, singleModule} from '@lmco/core-runtime';

export const EFeatureOnboarding = {
  REDESIGN_WIDGETS: 'REDESIGN_WIDGETS',
  CART_RETAILER_SEARCH: 'CART_RETAILER_SEARCH',
  SHARE_CART: 'SHARE_CART',
  OV_LOYALTY: 'ov_loyalty',
  LOYALTY_ACCRUALS_AT_ORDER_HISTORY: 'loyalty_accruals_at_order_history',
} as const;
export type FeatureOnboarding = (typeof EFeatureOnboarding)[keyof typeof EFeatureOnboarding];

export const featureOnboardingMsgs = m.messages({
  /** Sets the mark that a hint was shown. */
  updateOnboardingShown: m.payload<{readonly feature: FeatureOnboarding; readonly shown: boolean}>(),
  /** Clears the mark that the device keeps: the hint may come on a later visit. */
  resetOnboardingShownPersistent: m.payload<FeatureOnboarding>(),
});
export type FeatureOnboardingMsg = MessageOf<typeof featureOnboardingMsgs>;

export type FeatureOnboardingState = {
  readonly type: 'INITIAL' | 'READY';
  readonly shown: Readonly<Partial<Record<FeatureOnboarding, boolean>>>;
};

// Awaits its feature: smodule-feature-onboarding itself, which keeps the marks. Until it runs all hints count as shown.
export const featureOnboarding = singleModule<FeatureOnboardingMsg, FeatureOnboardingState>(
  'feature-onboarding',
  'smodule',
);

export const isOnboardingWasShowFromState = (
  state: FeatureOnboardingState | undefined,
  id: FeatureOnboarding,
): boolean => Config.IS_AUTOTEST || state?.type !== 'READY' || state.shown[id] === true;
