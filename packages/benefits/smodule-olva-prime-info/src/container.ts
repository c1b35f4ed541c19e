import {createReaction, stateProvider} from '@lmco/core-runtime';
import type {AnalyticsContext} from '@lmco/smodule-analytics';
import {selectIsOlvaPrimeSubscriptionActiveFromEnv} from './selectors';

type Dependencies = {readonly analyticsContextService: Pick<AnalyticsContext, 'setIsPrimeUser'>};

/**
 * Tells analytics whether the customer is a subscriber, so that each event contains it. The list of partners
 * has such a container too: use only one of them.
 */
export const createOlvaPrimeInfoContainer = ({analyticsContextService}: Dependencies) => {
  const hasSubscriptionByKind = () => selectIsOlvaPrimeSubscriptionActiveFromEnv(stateProvider);
  createReaction(() => analyticsContextService.setIsPrimeUser(hasSubscriptionByKind()));
  return {externalPartnersUseCase: {hasSubscriptionByKind}};
};
