import {createReaction, stateProvider} from '@lmco/core-runtime';
import {noop} from '@lmco/core-utils';
import type {AnalyticsContext} from '@lmco/smodule-analytics';
import {externalPartners, msgs} from './ids';
import {hasSubscriptionByKind} from './selectors';
import {EExternalPartnerKind} from './server';

type Dependencies = {readonly analyticsContextService: Pick<AnalyticsContext, 'setIsPrimeUser'>};

/**
 * Replaces `createOlvaPrimeInfoContainer` if only the list of partners knows who has a subscription. The app
 * must use just one of the two.
 */
export const createExternalPartnersContainer = ({analyticsContextService}: Dependencies) => {
  const has = (kind: string) => hasSubscriptionByKind(stateProvider, kind);
  externalPartners.spawn().then(() => externalPartners.dispatch(msgs.LOAD_PARTNERS()), noop);
  createReaction(() => analyticsContextService.setIsPrimeUser(has(EExternalPartnerKind.OLVA_PRIME)));
  return {externalPartnersUseCase: {hasSubscriptionByKind: has}};
};
