import type {Effects, Env, Update} from '@lmco/core-runtime';
import {next, none} from '@lmco/core-runtime';
import type {FetchOptions, ListPagination} from '@lmco/fmodule-restaurants';
import {makeRestaurantsPaginator} from '@lmco/fmodule-restaurants';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {
  RestaurantSelectionResponseHttpSchema,
  RestaurantsRatingResponseHttpSchema,
} from '@lmco/utils-restaurants';
import type {SelectionFlags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';

type SelectionEnv = Env<SelectionFlags>;

export const NO_FILTERS = {fastFilters: [], fullFilters: {}, categories: []};

/** A list of restaurants that is filtered only by the selection. */
const makeSelectionPaginator = (
  env: SelectionEnv,
  {data}: State,
  {address = data.address, ...rest}: FetchOptions,
) => {
  const {id} = env.flags.restaurantsSelection;
  return makeRestaurantsPaginator(
    env,
    env.id,
    {data: {listFilters: NO_FILTERS, address}},
    {...rest, selectionIds: id ? [id] : undefined, include: ['latest_order']},
  );
};

export const initPaginator = (
  env: SelectionEnv,
  state: State,
  options: FetchOptions,
): Update<ListPagination> => makeSelectionPaginator(env, state, options).init();

export const updatePagination = (
  msg: Msg,
  state: State,
  env: SelectionEnv,
  options: FetchOptions,
): Update<ListPagination> => {
  const paginator = makeSelectionPaginator(env, state, options);
  const {restaurants} = state.data;
  switch (msg.type) {
    case msgs.RESTART.type:
      return paginator.restart(restaurants);
    case msgs.REFRESH.type:
      return paginator.refresh(restaurants);
    case msgs.LOAD_MORE.type:
      return paginator.loadMore(restaurants);
    case msgs.RECEIVE_RESTAURANTS.type:
      return next(paginator.setResult(restaurants, readAnswer(msg.data)));
    default:
      return next(restaurants);
  }
};

const getSelectionRequestId = (env: SelectionEnv): string => `${env.id}/selection`;
const getRatingRequestId = (env: SelectionEnv): string => `${env.id}/rating`;

export const fetchSelection = ({data: {address}}: State, env: SelectionEnv): Effects => {
  const requestId = getSelectionRequestId(env);
  return address
    ? [
        publicHttpApi.abort(requestId),
        publicHttpApi.get({
          path: Paths.RestaurantsSelectionsById(address, env.flags.restaurantsSelection.id),
          schema: RestaurantSelectionResponseHttpSchema,
          requestId,
          invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_RESTAURANTS_SELECTION.type},
        }),
      ]
    : none();
};

export const fetchRatings = (ids: readonly string[], env: SelectionEnv): Effects =>
  ids.length === 0
    ? none()
    : publicHttpApi.get({
        path: Paths.RestaurantsRating(ids),
        schema: RestaurantsRatingResponseHttpSchema,
        requestId: getRatingRequestId(env),
        invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_RATING.type},
      });

export const abortAllRequests = (env: SelectionEnv): Effects =>
  [env.id, getSelectionRequestId(env), getRatingRequestId(env)].map(publicHttpApi.abort);
