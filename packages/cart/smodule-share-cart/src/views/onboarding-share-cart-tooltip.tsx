import {Tooltip} from '@lmco/dsgn-sstm/views';
import type {FeatureOnboardingMsg, FeatureOnboardingState} from '@lmco/smodule-feature-onboarding';
import {
  EFeatureOnboarding,
  featureOnboardingMsgs,
  isOnboardingWasShowFromState,
} from '@lmco/smodule-feature-onboarding';
import {type PropsWithChildren, useEffect} from 'react';

const {updateOnboardingShown, resetOnboardingShownPersistent} = featureOnboardingMsgs;
const {CART_RETAILER_SEARCH, SHARE_CART} = EFeatureOnboarding;

export type OnboardingShareCartTooltipProps = PropsWithChildren<{
  readonly text: string;
  readonly onboardingState: FeatureOnboardingState | undefined;
  readonly onboardingDispatch: (message: FeatureOnboardingMsg) => void;
}>;

/** Shows once that a cart can be shared. The hint about the search beside it appears on a later visit. */
export const OnboardingShareCartTooltip = ({
  text,
  onboardingState,
  onboardingDispatch,
  children,
}: OnboardingShareCartTooltipProps) => {
  const isShown = !isOnboardingWasShowFromState(onboardingState, SHARE_CART);
  useEffect(() => {
    if (isShown) onboardingDispatch(updateOnboardingShown({feature: CART_RETAILER_SEARCH, shown: true}));
  }, [isShown, onboardingDispatch]);
  const close = () => {
    if (!isShown) return;
    onboardingDispatch(updateOnboardingShown({feature: SHARE_CART, shown: true}));
    onboardingDispatch(resetOnboardingShownPersistent(CART_RETAILER_SEARCH));
  };
  return (
    <Tooltip text={text} isShow={isShown} isBrief onClose={close}>
      {children}
    </Tooltip>
  );
};
