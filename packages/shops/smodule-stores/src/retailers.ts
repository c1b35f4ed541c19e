import type {StateSource} from '@lmco/core-runtime';
import {stores} from './ids';

/** Returns the stores that deliver to one of the known addresses. */
const getKnownStores = (from: StateSource) =>
  Object.values(stores.read(from)?.data.storesMap ?? {}).flatMap(entry => entry?.storesDTO ?? []);

/** Returns a retailer that delivers to one of the known addresses. */
export const findRetailer = (from: StateSource, retailerId: number | string) =>
  getKnownStores(from).find(({retailer}) => String(retailer.id) === String(retailerId))?.retailer;

export const findRetailerOfStore = (from: StateSource, storeId: number) =>
  getKnownStores(from).find(({id}) => id === storeId)?.retailer;

export const findRetailerName = (from: StateSource, retailerId: number | string): string | undefined =>
  findRetailer(from, retailerId)?.name;
