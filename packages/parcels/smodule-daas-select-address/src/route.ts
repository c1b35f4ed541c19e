import type {Effects, Env, Update} from '@lmco/core-runtime';
import {next, none, pair} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import {isPointsEqual} from '@lmco/core-utils';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {HttpAnswer} from '@lmco/smodule-http';
import {extractStatus, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeCaptureExceptionEffect} from '@lmco/smodule-monitoring';
import type {AddressDetails} from './address-details';
import {daas} from './ids';
import {getDistanceLimit} from './limits';
import {msgs} from './messages';
import type {DaasAddress, PointTarget} from './records';
import {backoff, getExtra, isMaxRequestsError, MAX_RETRIES} from './requests';
import type {PathAnswer, PathExtra, ZoneAnswer, ZoneExtra} from './server';
import {PathHttpSchema, ZoneHttpSchema} from './server';
import type {State} from './state';
import {validations} from './state';
import {tMap} from './texts';
import {toServiceTime} from './times';

export const PATH_REQ_ID = 'daas-path-fx';
export const ZONE_REQ_ID = 'daas-zone-fx';

const NOT_FOUND = 404;
const ZONE_TTL_MS = 10_000;

export const zoneFx = (
  moduleId: string,
  requestId: string,
  lat: number,
  lon: number,
  retries = 0,
): Effects => [
  publicHttpApi.abort(requestId),
  publicHttpApi.get(
    {
      path: Paths.daas.zone({lat, lon}),
      schema: ZoneHttpSchema,
      requestId,
      extra: {lat, lon, retries},
      queryOptions: {useCache: true, ttl: ZONE_TTL_MS},
      invoker: {moduleId, resultMsg: msgs.RECEIVE_ZONE.type},
    },
    backoff(retries),
  ),
];

export const pathFx = (
  moduleId: string,
  requestId: string,
  from: Point,
  to: Point,
  otherRequestId: string,
  retries = 0,
): Effects => [
  publicHttpApi.abort(otherRequestId),
  publicHttpApi.abort(requestId),
  publicHttpApi.get(
    {
      path: Paths.daas.path(from, to),
      schema: PathHttpSchema,
      requestId,
      extra: {from, to, retries},
      invoker: {moduleId, resultMsg: msgs.RECEIVE_PATH.type},
    },
    backoff(retries),
  ),
];

const requestZone = ({from}: State, retries = 0): Effects =>
  from ? zoneFx(daas.id, ZONE_REQ_ID, from.lat, from.lon, retries) : none();

const pointOf = ({lat, lon}: Point): Point => ({lat, lon});

/** `pathFx` also aborts the second request id. The zone request is still needed, so it isn't passed. */
const requestPath = ({from, to}: State, retries = 0): Effects =>
  from && to ? pathFx(daas.id, PATH_REQ_ID, pointOf(from), pointOf(to), PATH_REQ_ID, retries) : none();

/** Clears the price and the times, and requests them again for the points that are known. */
export const requestRoute = (state: State): Update<State> => {
  const {from, to} = state;
  return pair(
    {
      ...state,
      zone: from ? validations.loading() : validations.idle(),
      path: from && to ? validations.loading() : validations.idle(),
      price: '',
      way: undefined,
    },
    [requestZone(state), requestPath(state)],
  );
};

/** Retries at once when the connection is back. */
export const retryRouteRequests = (state: State): Effects => [
  state.zone.status === 'loading' ? requestZone(state) : none(),
  state.path.status === 'loading' ? requestPath(state) : none(),
];

export const choosePoint = (
  state: State,
  target: PointTarget,
  address: DaasAddress,
  door?: AddressDetails,
): Update<State> => {
  const before = state[target];
  const isSamePlace = before !== undefined && isPointsEqual(before, address);
  // A different house has different door details, but the person and the phone are probably the same.
  const {phone, name} = state.form[target];
  const fields = isSamePlace && !door ? state.form[target] : {phone, name, ...door};
  const chosen = {
    ...state,
    [target]: address,
    form: {...state.form, [target]: fields},
    // If a repeated claim is still loading, its late response must not replace the choice.
    isFromLoading: false,
    isToLoading: false,
  };
  return isSamePlace && !state.isFromLoading ? next(chosen) : requestRoute(chosen);
};

const timeOf = (validation: State['zone']): string | undefined =>
  validation.status === 'valid' ? validation.time : undefined;

const errorOf = (validation: State['zone']): string | undefined =>
  validation.status === 'invalid' ? validation.error : undefined;

const listErrors = ({zone, path}: State): readonly string[] => {
  const [zoneError, pathError] = [errorOf(zone), errorOf(path)];
  if (pathError === undefined) return zoneError === undefined ? [] : [zoneError];
  return [zoneError ?? '', pathError];
};

export const makeTrackDeliveryConditionLoadedEffect = (state: State): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Daas Main Page Delivery Conditions Loaded',
    eventData: {
      pickupTimeRange: timeOf(state.zone),
      deliveryTimeRange: timeOf(state.path),
      deliveryPriceDisplayed: Number.parseFloat(state.priceEstimation) || undefined,
      errors: listErrors(state),
    },
  });

const report = (error: unknown): Effects => makeCaptureExceptionEffect({error});

export const handleReceiveZone = (
  answer: HttpAnswer<ZoneAnswer, ZoneExtra>,
  state: State,
  _env?: unknown,
): Update<State> => {
  const {retries} = getExtra(answer);
  const read = readAnswer(answer);
  if (!read.ok) {
    const isOutside = extractStatus(answer) === NOT_FOUND;
    const isRefused = retries >= MAX_RETRIES || isMaxRequestsError(answer);
    if (!isOutside && !isRefused)
      return pair({...state, zone: validations.loading()}, requestZone(state, retries + 1));
    const invalid = {...state, zone: validations.invalid(tMap('map.invalidZone'))};
    return pair(
      invalid,
      isOutside
        ? makeTrackDeliveryConditionLoadedEffect(invalid)
        : [report(read.error), requestZone(state, retries + 1)],
    );
  }
  const {pickupTimeAt, price} = read.success.data;
  const timed = pickupTimeAt
    ? validations.valid(pickupTimeAt)
    : validations.invalid(tMap('map.invalidPathTime'));
  const settled: State = {
    ...state,
    zone: price ? timed : validations.invalid(tMap('map.invalidPrice')),
    priceEstimation: price || state.priceEstimation,
  };
  return pair(settled, [
    pickupTimeAt ? none() : report(new Error(`pickupTimeAt is empty: ${pickupTimeAt}`)),
    price ? none() : report(new Error(`price is empty: ${price}`)),
    makeTrackDeliveryConditionLoadedEffect(settled),
  ]);
};

export const handleReceivePath = (
  answer: HttpAnswer<PathAnswer, PathExtra>,
  state: State,
  env: Pick<Env, 'currentTime'>,
): Update<State> => {
  const {retries, from, to} = getExtra(answer);
  // The customer has changed the route since this request.
  if (!state.from || !state.to || !isPointsEqual(state.from, from) || !isPointsEqual(state.to, to))
    return next(state);
  const applyResult = (fields: Partial<State>): Update<State> => {
    const settled = {...state, ...fields};
    return pair(settled, makeTrackDeliveryConditionLoadedEffect(settled));
  };
  const read = readAnswer(answer);
  if (!read.ok) {
    if (extractStatus(answer) === NOT_FOUND)
      return applyResult({path: validations.invalid(tMap('map.invalidTarget')), price: ''});
    return pair({...state, path: validations.loading()}, requestPath(state, retries + 1));
  }
  const {acceptable, maxLength, deliveryTimeSec, price, way, ...pickup} = read.success.data;
  if (!acceptable) {
    const error = tMap('map.invalidPath', {distance: getDistanceLimit(maxLength)});
    return applyResult({path: validations.invalid(error), price: ''});
  }
  if (!price) return applyResult({path: validations.invalid(tMap('map.invalidPrice')), price: ''});
  const time = toServiceTime(deliveryTimeSec, pickup, env.currentTime);
  if (!time) return applyResult({path: validations.invalid(tMap('map.invalidPathTime')), price});
  return applyResult({path: validations.valid(time), price, way});
};
