import {waitForShelves} from '@lmco/smodule-shelves';
import type {LinkServices} from './services';

/**
 * Keeps the filters that match stores at the address. If the stores couldn't be loaded, the list itself shows
 * the error.
 */
export const getStoreFilters: LinkServices['getStoreFilters'] = async filters => {
  const {isReady, shelves, storeLabels} = await waitForShelves();
  if (!isReady) return filters;
  if (shelves.length === 0) return undefined;
  const isStoreFilterAvailable = [...storeLabels, ...shelves].some(({code}) => code === filters.storeFilter);
  return isStoreFilterAvailable ? filters : filters.deliveryFilter;
};

export const findStoreLabel: LinkServices['findStoreLabel'] = async deliveryFilter => {
  const {isReady, storeLabels} = await waitForShelves();
  return isReady ? storeLabels.find(({code}) => code === deliveryFilter)?.code : deliveryFilter;
};
