import type {OrderedListFlags} from './ids';
import {orderedList} from './ids';

let latestInstanceId = '';

/** The caller also has to end the instance. */
export const spawnRestaurantsOrderedListModule = async (flags: OrderedListFlags) => {
  const [moduleId, store] = await orderedList.spawn(flags);
  latestInstanceId = moduleId;
  return {moduleId, store};
};

/** Returns the instance that was started last, unless another ID is given. */
export const getRestaurantsOrderedListModule = (moduleId: string = latestInstanceId) =>
  orderedList.find(moduleId);

/** Returns the instance that was started last. If it is still running, the flags are ignored. */
export const getOrSpawnRestaurantsOrderedListModule = async (flags: OrderedListFlags) => {
  const store = getRestaurantsOrderedListModule();
  return store ? {moduleId: latestInstanceId, store} : spawnRestaurantsOrderedListModule(flags);
};
