import type {OrderedListFlags} from './ids';
import {orderedList} from './ids';

let remembered = '';

/** Whoever starts an instance ends it. */
export const spawnRestaurantsOrderedListModule = async (flags: OrderedListFlags) => {
  const [moduleId, store] = await orderedList.spawn(flags);
  remembered = moduleId;
  return {moduleId, store};
};

/** The one that was started last, unless another is named. */
export const getRestaurantsOrderedListModule = (moduleId: string = remembered) => orderedList.find(moduleId);

/** While the one that was started last runs, the flags don't matter. */
export const getOrSpawnRestaurantsOrderedListModule = async (flags: OrderedListFlags) => {
  const store = getRestaurantsOrderedListModule();
  return store ? {moduleId: remembered, store} : spawnRestaurantsOrderedListModule(flags);
};
