import type {AnswerType, Effects, Invoker, SpawnAnswer} from '@lmco/core-runtime';
import type {RestaurantsListFlags} from './ids';
import {restaurantsList, SHELF_FLAGS} from './ids';
import {makeAddSubscriberMsg, makeRemoveSubscriberMsg, refresh} from './list/messages';

type SpawnForStoreScreen<Extra> = {
  readonly flags?: RestaurantsListFlags;
  readonly resultMsg: AnswerType<SpawnAnswer<Extra>>;
  readonly extra: Extra;
};

/**
 * For screens that show restaurants in a row of their own. Each screen starts its own list, refreshes it and
 * ends it.
 */
export const restaurantListApi = {
  spawnModule: (flags: RestaurantsListFlags, resultMsg: AnswerType<SpawnAnswer>): Effects =>
    restaurantsList.start({flags, resultMsg}),
  spawnForStoreScreen: <Extra>({flags, ...answer}: SpawnForStoreScreen<Extra>): Effects =>
    restaurantsList.start({flags: {...SHELF_FLAGS, ...flags}, ...answer}),
  subscribeToRestaurantsList: (instanceId: string, {moduleId, resultMsg}: Invoker<unknown>): Effects =>
    restaurantsList.send(makeAddSubscriberMsg({moduleId, resultMsg: String(resultMsg)}), instanceId),
  unsubscribeFromRestaurantList: (instanceId: string, moduleId: string): Effects =>
    restaurantsList.send(makeRemoveSubscriberMsg({moduleId}), instanceId),
  refresh: (instanceId: string): Effects => restaurantsList.send(refresh, instanceId),
};
