import {Config} from '@lmco/core-config';
import type {Effect, Env} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {msgs} from './messages';
import {PlacesHttpSchema} from './places/server';
import type {State} from './state';

/** Debounce time: longer than the pause between two letters of a word. */
const DEBOUNCE_MS = 250;

/** Another company runs this server, so it must not get the customer's token. */
const placesServer = {host: Config.TWO_GIS_URL, schema: PlacesHttpSchema, ignoreAuth: true};

const idOf = (env: Pick<Env, 'id'>, kind: 'suggests' | 'geocode', request: number): string =>
  `${env.id}/${kind}/${request}`;

type RequestIds = {readonly nextRequestId: string; readonly prevRequestId?: string};

/** Requests suggestions for a text, near the visible part of the map. */
export const makeFetchSuggests = (
  env: Pick<Env, 'id'>,
  query: string,
  state: State,
  {nextRequestId, prevRequestId}: RequestIds,
): readonly Effect[] => [
  ...(prevRequestId === undefined ? [] : [publicHttpApi.abort(prevRequestId)]),
  publicHttpApi.get(
    {
      ...placesServer,
      path: Paths.geocode.suggests({
        apiKey: Config.TWO_GIS_API_KEY,
        query,
        location: state.map ?? state.cityPoint,
        viewpoint: state.isSuggestionsOpened ? null : state.map.geoRect,
      }),
      requestId: nextRequestId,
      extra: {query, request: state.search.request},
      invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_SUGGESTIONS.type},
    },
    DEBOUNCE_MS,
  ),
];

export const fetchSuggests = (env: Pick<Env, 'id'>, query: string, state: State): readonly Effect[] =>
  makeFetchSuggests(env, query, state, {
    nextRequestId: idOf(env, 'suggests', state.search.request),
    prevRequestId: idOf(env, 'suggests', state.search.request - 1),
  });

export const abortSuggests = (env: Pick<Env, 'id'>, state: State): Effect =>
  publicHttpApi.abort(idOf(env, 'suggests', state.search.request));

/** Requests the address of a point. `type` is the type of the message that caused the request. */
export const fetchAddressAt = (env: Pick<Env, 'id'>, point: Point, state: State, type: string): Effect =>
  publicHttpApi.get({
    ...placesServer,
    path: Paths.geocode.geocode({apiKey: Config.TWO_GIS_API_KEY, point}),
    requestId: idOf(env, 'geocode', state.geocodingRequest),
    extra: {type, request: state.geocodingRequest},
    invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_GEOCODING.type},
  });

export const abortGeocoding = (env: Pick<Env, 'id'>, state: State): Effect =>
  publicHttpApi.abort(idOf(env, 'geocode', state.geocodingRequest));
