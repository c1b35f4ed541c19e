import type {Effects, Env} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {DAAS_APP_V2, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {HttpAnswer} from '@lmco/smodule-http';
import {endpoint, extractStatus} from '@lmco/smodule-http';
import type {NavigationRequest} from '@lmco/smodule-navigation';
import {makeNavigateEffect, makeResetEffect, navigationService} from '@lmco/smodule-navigation';
import type {ShownClaimStatus} from '@lmco/utils-claims';
import {DAAS_CLAIM_INFO, DAAS_V2_CLAIM_INFO} from './claim-ids';
import {DAAS_CHECKOUT, DAAS_MAP, DAAS_V2_CHECKOUT, DAAS_V2_MAIN} from './ids';
import type {makeRoutePoint} from './points';
import type {DaasAddress} from './records';

export type ClaimOrder = {
  readonly routePoints: readonly ReturnType<typeof makeRoutePoint>[];
  readonly paymentToolId: string;
  readonly email?: string | undefined;
  readonly slotId?: string | undefined;
};

/** The way that a parcel goes, to tell it from others. */
export const writeRoute = ({routePoints}: ClaimOrder): string =>
  routePoints.map(({address: {coordinates}}) => `${coordinates.lat},${coordinates.lon}`).join(' ');

/** The house as addresses are written everywhere; the map service has a way of its own. */
export const withHouseName = (point: DaasAddress): DaasAddress => {
  const {city, street, building} = point.address ?? {};
  return street && building
    ? {...point, displayText: [city, street, building].filter(Boolean).join(', ')}
    : point;
};

/** Without a price or a name there is nothing to agree to. */
export const CreatedClaimSchema = z.object({
  data: z.object({id: z.string().check(z.minLength(1)), costValue: z.number()}),
});

/** However often it is sent with the same key, the service takes it for one parcel. */
export const getCreateClaimRequest = (order: ClaimOrder, idempotencyKey: string) => ({
  path: endpoint`daas/claims`,
  data: {...order, idempotencyKey},
});

export const getApproveClaimRequest = (id: string) => ({
  path: endpoint`daas/claims/${{id}}/approve`,
  // A customer who leaves the app at once has called the courier all the same.
  isBackgroundTask: true,
});

const NOT_CALLED: ReadonlySet<ShownClaimStatus> = new Set<ShownClaimStatus>(['new', 'updated', 'expired']);

/** Whether the customer has agreed to the price: from then on a courier may be on the way. */
export const isClaimCalled = ({status}: {readonly status: ShownClaimStatus}): boolean =>
  !NOT_CALLED.has(status);

const TIMEOUT = 408;
const TOO_MANY = 429;

/** The service has said no. After anything else it may have done what it was asked for. */
export const isCertainRefusal = (answer: HttpAnswer): boolean => {
  const status = extractStatus(answer);
  return !answer.ok && status >= 400 && status < 500 && status !== TIMEOUT && status !== TOO_MANY;
};

const getClaimScreen = (id: string, source: string | undefined): NavigationRequest =>
  publicFeatureFlagsApi.getIsFeatureFlagEnabled(DAAS_APP_V2)[0]
    ? {name: DAAS_V2_CLAIM_INFO, params: {claimId: id, source}}
    : {name: DAAS_CLAIM_INFO, params: {flags: {id, source}}};

/** Shows how a parcel is getting on. */
export const makeOpenClaimEffect = (id: string, source?: string): Effects =>
  makeNavigateEffect(getClaimScreen(id, source));

/** The same for a view, which has no update to do it. */
export const openClaim = (id: string, source?: string): void =>
  navigationService.navigate(getClaimScreen(id, source));

const ORDERING: ReadonlySet<string> = new Set([DAAS_MAP, DAAS_CHECKOUT, DAAS_V2_MAIN, DAAS_V2_CHECKOUT]);

/** The same in place of the pages on which the courier was called: going back leads to where the customer came from. */
export const makeOpenNewClaimEffect = (
  {navigationRootState: root}: Pick<Env, 'navigationRootState'>,
  id: string,
): Effects => {
  const request = getClaimScreen(id, undefined);
  const kept = root?.routes.filter(({name}) => !ORDERING.has(name)) ?? [];
  if (!root || kept.length === 0) return makeNavigateEffect(request);
  return makeResetEffect({
    ...root,
    index: kept.length,
    routes: [...kept, {name: request.name, params: request.params} as (typeof kept)[number]],
  });
};
