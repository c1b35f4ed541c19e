import {untrack} from '@lmco/core-runtime';
import type {SelectionFlags} from './ids';
import {restaurantsSelection} from './ids';
import {refresh} from './messages';

let latestInstanceId = '';

/** The caller also has to end the instance. */
export const spawnRestaurantsSelectionModule = async (flags: SelectionFlags) => {
  const [moduleId, store] = await restaurantsSelection.spawn(flags);
  latestInstanceId = moduleId;
  return {moduleId, store};
};

/** Returns the instance that was started last, unless another ID is given. */
export const getRestaurantsSelectionModule = (moduleId: string = latestInstanceId) =>
  restaurantsSelection.find(moduleId);

/**
 * Returns the selection that was started last, and refreshes it if the address has changed. Starts a new one
 * if none is running.
 */
export const getOrSpawnRestaurantsSelectionModule = async (flags: SelectionFlags) => {
  const store = getRestaurantsSelectionModule();
  if (!store) return spawnRestaurantsSelectionModule(flags);
  const {address} = untrack(store.state).data;
  const isSamePlace = address?.lat === flags.address?.lat && address?.lon === flags.address?.lon;
  if (!isSamePlace) store.dispatch(refresh);
  return {moduleId: latestInstanceId, store};
};
