import type {StateSource} from '@lmco/core-runtime';
import {stores} from './ids';

/** Returns a retailer that delivers to one of the known addresses. */
export const findRetailer = (from: StateSource, retailerId: number | string) => {
  const places = Object.values(stores.read(from)?.data.storesMap ?? {});
  const knownStores = places.flatMap(entry => entry?.storesDTO ?? []);
  return knownStores.find(({retailer}) => String(retailer.id) === String(retailerId))?.retailer;
};

export const findRetailerName = (from: StateSource, retailerId: number | string): string | undefined =>
  findRetailer(from, retailerId)?.name;
