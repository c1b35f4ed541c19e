import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {Tooltip} from '@lmco/dsgn-sstm/views';
import type {FeatureOnboardingMsg, FeatureOnboardingState} from '@lmco/smodule-feature-onboarding';
import {
  EFeatureOnboarding,
  featureOnboarding,
  featureOnboardingMsgs,
  isOnboardingWasShowFromState,
} from '@lmco/smodule-feature-onboarding';
import {type PropsWithChildren, useEffect, useRef, useState} from 'react';
import {t} from '../texts';

const {CART_RETAILER_SEARCH, SHARE_CART} = EFeatureOnboarding;

export type OnboardingSearchTooltipProps = PropsWithChildren<{
  readonly isShareCartEnabled: boolean;
  readonly onboardingState: FeatureOnboardingState | undefined;
  readonly onboardingDispatch: (message: FeatureOnboardingMsg) => void;
}>;

/** Shows once that the store can be searched from its cart. The hint about sharing the cart comes first. */
export const OnboardingSearchTooltip = (props: OnboardingSearchTooltipProps) => {
  const {isShareCartEnabled, onboardingState, onboardingDispatch, children} = props;
  const [isShown, setShown] = useState(false);
  const latestState = useRef(onboardingState);
  latestState.current = onboardingState;
  // The cart can open before the device has loaded which hints were seen.
  const isKnown = onboardingState?.type === 'READY';

  useEffect(() => {
    if (!isKnown) return undefined;
    const wasShown = (id: typeof SHARE_CART | typeof CART_RETAILER_SEARCH) =>
      isOnboardingWasShowFromState(latestState.current, id);
    if (wasShown(CART_RETAILER_SEARCH) || (isShareCartEnabled && !wasShown(SHARE_CART))) return undefined;
    const timer = setTimeout(() => setShown(true));
    return () => clearTimeout(timer);
  }, [isShareCartEnabled, isKnown]);

  const close = () => {
    if (!isShown) return;
    setShown(false);
    onboardingDispatch(
      featureOnboardingMsgs.updateOnboardingShown({feature: CART_RETAILER_SEARCH, shown: true}),
    );
  };
  return (
    <Tooltip
      text={t('smallShipmentHeaderRedesign.cartSearchOnboardingTitle')}
      isShow={isShown}
      isBrief
      onClose={close}
    >
      {children}
    </Tooltip>
  );
};

const onboarding = createMemo(() => featureOnboarding.read(stateProvider));

/** The search hint with the stored marks of which hints were seen. */
export const CartSearchHint = (props: PropsWithChildren<{readonly isShareCartEnabled: boolean}>) => (
  <OnboardingSearchTooltip
    {...props}
    onboardingState={useSignal(onboarding).state}
    onboardingDispatch={featureOnboarding.dispatch}
  />
);
