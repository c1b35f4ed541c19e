import {Config} from '@lmco/core-config';
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {getDistanceByLatLon, type Point} from '@lmco/core-utils';
import {getFullConfig} from '@lmco/smodule-app-config';
import {makeOpenExternalBrowserEffect} from '@lmco/smodule-browser';
import {extraOf, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import type {Flags} from './ids';
import {mapEffects} from './map-effects';
import type {Msg} from './messages';
import {msgs} from './messages';
import {mapBranch, ServicesHttpSchema} from './server';
import type {State} from './state';

type ServicesEnv = Env<Flags>;
type Settings =
  {readonly searchRadius?: number | undefined; readonly filter?: string | undefined} | undefined;

const encode = encodeURIComponent;

/**
 * `radius` and `page_size` are sent twice on purpose: the places server reads the last value, and older
 * installations of it the first.
 */
export const makePlacesPath = (
  {lat, lon}: Point,
  selectedRubrics: ReadonlySet<string>,
  settings: Settings,
): string => {
  const query: readonly (readonly [string, string])[] = [
    ['key', Config.TWO_GIS_API_KEY],
    ['type', 'branch'],
    ['lat', String(lat)],
    ['lon', String(lon)],
    ['has_rating', 'true'],
    ['fields', '*'],
    ['page_size', '50'],
    ['radius', '2000'],
    ['radius', String(settings?.searchRadius ?? 500)],
    ['q', settings?.filter ?? 'Красота'],
    ['page_size', '50'],
    ...(selectedRubrics.size > 0 ? [['rubric_id', [...selectedRubrics].join(',')] as const] : []),
  ];
  return `3.0/items?${query.map(([key, value]) => `${key}=${encode(value)}`).join('&')}`;
};

export const init = ({flags: {userPoint}, randomUuid}: ServicesEnv): Update<State> =>
  next({
    userPoint,
    currentPoint: userPoint,
    isLoading: true,
    isListEmpty: false,
    items: [],
    contextRubrics: [],
    selectedRubrics: new Set(),
    requestId: randomUuid,
    selectedServiceItem: null,
  });

export const onDispose = ({requestId}: State): Effects => publicHttpApi.abort(requestId);

/** Aborts the previous search, whose response would be for another place. */
const search = (state: State, env: ServicesEnv): Update<State> => {
  const requestId = env.randomUuid;
  const path = makePlacesPath(state.currentPoint, state.selectedRubrics, getFullConfig()?.services);
  return pair({...state, requestId, isLoading: true, isFailed: false}, [
    publicHttpApi.abort(state.requestId),
    publicHttpApi.get({
      host: Config.TWO_GIS_CATALOG_URL,
      path: {path, template: '3.0/items'},
      schema: ServicesHttpSchema,
      ignoreAuth: true,
      requestId,
      extra: requestId,
      invoker: {moduleId: env.id, resultMsg: msgs.placesLoaded.type},
    }),
  ]);
};

/** Smaller movements of the map are accidental, and don't start a search. */
const MIN_MOVE_METRES = 50;

export const update = makeUpdate<State, Msg, ServicesEnv>({
  search: (state, _, env) => search(state, env),

  placesLoaded: (state, answer) => {
    const extra = extraOf(answer);
    if (extra !== state.requestId) return next(state);
    const result = readAnswer(answer);
    if (!result.ok) return next({...state, isLoading: false, isFailed: true});
    const found = result.success.result;
    const items = found?.items.map(mapBranch) ?? [];
    return next({
      ...state,
      isLoading: false,
      isListEmpty: items.length === 0,
      items,
      contextRubrics: found?.context_rubrics ?? (state.selectedRubrics.size > 0 ? state.contextRubrics : []),
    });
  },

  mapMoved: (state, {point, finished, isUser}, env) =>
    finished && isUser && getDistanceByLatLon(point, state.currentPoint) > MIN_MOVE_METRES
      ? search({...state, currentPoint: point}, env)
      : next(state),

  rubricPressed: (state, id, env) => {
    const selectedRubrics = new Set(state.selectedRubrics);
    if (!selectedRubrics.delete(id)) selectedRubrics.add(id);
    return search({...state, selectedRubrics}, env);
  },

  placePressed: (state, id, env) => {
    const selectedServiceItem = state.items.find(item => item.id === id) ?? null;
    if (!selectedServiceItem) return next(state);
    const {point} = selectedServiceItem;
    return pair({...state, selectedServiceItem}, mapEffects.moveToPoint({id: env.id, point}));
  },
  cardClosed: state => next({...state, selectedServiceItem: null}),

  addressPressed: (state, _, env) =>
    state.selectedServiceItem
      ? pair(
          state,
          mapEffects.moveToPoint({id: env.id, point: state.selectedServiceItem.point, scale: CLOSE}),
        )
      : next(state),

  contactPressed: (state, {type, value}) => {
    const prefix = type === 'phone' ? 'tel:' : type === 'email' ? 'mailto:' : '';
    return pair(state, makeOpenExternalBrowserEffect({url: prefix + value}));
  },
});

const CLOSE = 17;
