import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {featureOnboarding} from '@lmco/smodule-feature-onboarding';
import {OnboardingShareCartTooltip} from '@lmco/smodule-share-cart/views';
import type {PropsWithChildren} from 'react';
import {t} from '../texts';

const onboarding = createMemo(() => featureOnboarding.read(stateProvider));

/** Shows once that the cart can be shared. The device stores which hints were seen. */
export const ShareCartHint = ({children}: PropsWithChildren) => (
  <OnboardingShareCartTooltip
    text={t('smallShipmentHeaderRedesign.shareCartOnboardingTitle')}
    onboardingState={useSignal(onboarding).state}
    onboardingDispatch={featureOnboarding.dispatch}
  >
    {children}
  </OnboardingShareCartTooltip>
);
