import type {Effects, Update} from '@lmco/core-runtime';
import {next, none, pair} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {publicDCSStorageApi} from '@lmco/smodule-delivery-terms';
import {IS_DISABLE_SPOTLIGTH, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {readAnswer} from '@lmco/smodule-http';
import {LimitStopligthRetailers, makeRegisterItems, makeRestaurantItem} from '@lmco/smodule-search-index';
import {PaginationType} from '@lmco/utils-paginator';
import {updateListFiltersWithUuids} from '../filters';
import type {ListEnv} from './env';
import type {Msg} from './messages';
import {EMsgType} from './messages';
import type {FetchOptions} from './paginator';
import {initPaginator, makeRestaurantsPaginator} from './paginator';
import {makeFetchRestaurantsSelectionListEffect} from './requests';
import type {ListPagination, State} from './state';
import {updateRestaurants} from './updaters';

export const getFetchOptions = (
  {data}: State,
  {flags = {}}: Pick<ListEnv, 'flags'>,
  address: ShipAddress | null = data.address,
): FetchOptions => ({
  address,
  perPage: flags.perPage ?? data.meta.perPage,
  include: ['latest_order'],
  selectionIds: flags.selectionId ? [flags.selectionId] : undefined,
  isLowPriority: flags.isOffersOnly,
});

/** Requests the first page of a list, for the given address or the current one. */
export const fetchRestaurantsList = (
  state: State,
  env: ListEnv,
  address: ShipAddress | null = state.data.address,
): Update<State> => {
  const filtered = updateListFiltersWithUuids(state);
  const [restaurants, request] = initPaginator(env, filtered, getFetchOptions(state, env, address));
  return pair(updateRestaurants({state: filtered, restaurants, address}), [
    request,
    ...(env.flags?.isShelf ? [] : [makeFetchRestaurantsSelectionListEffect(env.id, address)]),
  ]);
};

/** Adds the restaurants to the phone's own search. */
const addToPhoneSearch = (restaurants: ListPagination): Effects => {
  if (restaurants.type !== PaginationType.DATA && restaurants.type !== PaginationType.FULL_DATA)
    return none();
  const items = restaurants.data.data
    .flatMap(page => page.restaurants)
    .slice(0, LimitStopligthRetailers)
    .map(({id, name, retailer, retailerId}) =>
      makeRestaurantItem({id, name: name ?? retailer.name, retailerId}),
    );
  return makeRegisterItems({items});
};

/** Updates the pages for messages that load them. Other messages don't change them. */
export const updatePagination = (
  msg: Msg,
  state: State,
  env: Pick<ListEnv, 'id'>,
  options: FetchOptions,
): Update<ListPagination> => {
  const {restaurants} = state.data;
  const paginator = makeRestaurantsPaginator(env, env.id, state, options);
  switch (msg.type) {
    case EMsgType.RESTART:
      return paginator.restart(restaurants);
    case EMsgType.REFRESH:
      return paginator.refresh(restaurants);
    case EMsgType.LOAD_MORE:
      return paginator.loadMore(restaurants);
    case EMsgType.RECEIVE_RESTAURANTS: {
      const answer = readAnswer(msg.data);
      const [{enabled: isDisabled}, track] = publicFeatureFlagsApi.getFeatureState(IS_DISABLE_SPOTLIGTH);
      const received = paginator.setResult(restaurants, answer);
      return pair(received, [
        track,
        answer.ok
          ? publicDCSStorageApi.setStoreConditionsFromRestaurants(answer.success.restaurants)
          : none(),
        isDisabled ? none() : addToPhoneSearch(received),
      ]);
    }
    default:
      return next(restaurants);
  }
};
