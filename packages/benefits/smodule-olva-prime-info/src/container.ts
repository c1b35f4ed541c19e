import {createReaction, stateProvider} from '@lmco/core-runtime';
import type {AnalyticsContext} from '@lmco/smodule-analytics';
import {selectIsOlvaPrimeSubscriptionActiveFromEnv} from './selectors';

type Deps = {readonly analyticsContextService: Pick<AnalyticsContext, 'setIsPrimeUser'>};

/** Events tell whether a subscriber did what they tell of. The partners' list has such a container too: wire one alone. */
export const createOlvaPrimeInfoContainer = ({analyticsContextService}: Deps) => {
  const hasSubscriptionByKind = () => selectIsOlvaPrimeSubscriptionActiveFromEnv(stateProvider);
  createReaction(() => analyticsContextService.setIsPrimeUser(hasSubscriptionByKind()));
  return {externalPartnersUseCase: {hasSubscriptionByKind}};
};
