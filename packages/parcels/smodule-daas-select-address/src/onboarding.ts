import type {Update} from '@lmco/core-runtime';
import {next, none, pair} from '@lmco/core-runtime';
import {makeSetItemEffect} from '@lmco/core-storage';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {makeNavigateEffect, makePopEffect} from '@lmco/smodule-navigation';
import {formatAddressForAnalytics} from './address-details';
import {DAAS_ONBOARDING, daas} from './ids';
import type {State} from './state';

/** How many screens the close button closes. An onboarding that opened by itself closes the map too. */
export const AUTO_ONBOARDING = 2;
export const MAN_ONBOARDING = 1;

export const ONBOARDING_SHOWED = 'showed';

type OnboardingParams = {readonly popIndex: number; readonly deeplinkUrl?: string | undefined};

export const handleShowOnboarding = (
  state: State,
  {popIndex, deeplinkUrl}: OnboardingParams,
): Update<State> => {
  const isAuto = popIndex === AUTO_ONBOARDING;
  // The state is `unknown` until the storage says whether the onboarding was shown in an earlier session.
  if (isAuto && state.onboardingState !== 'new') return next(state);
  const onBoardingSource = isAuto ? 'auto' : 'daas_main_page';
  const source = deeplinkUrl ? 'daas_deeplink' : isAuto ? 'main_page' : 'daas_main_page';
  return pair({...state, onBoardingSource, onboardingState: ONBOARDING_SHOWED}, [
    publicAnalyticsApi.trackEvent({eventName: 'Daas Banner Viewed', eventData: {deeplinkUrl, source}}),
    makeNavigateEffect({name: DAAS_ONBOARDING, params: {popIndex}, key: DAAS_ONBOARDING}),
    makeSetItemEffect({key: daas.id, item: ONBOARDING_SHOWED}),
  ]);
};

export const handleHideDaasOnboarding = (state: State, popCount: number): Update<State> =>
  pair(state, [
    state.onBoardingSource === 'auto' && popCount === 1
      ? publicAnalyticsApi.trackEvent({
          eventName: 'Daas Main Page Loaded',
          eventData: {addressFrom: formatAddressForAnalytics(state.from), source: 'onboarding'},
        })
      : none(),
    makePopEffect(popCount, DAAS_ONBOARDING),
  ]);
