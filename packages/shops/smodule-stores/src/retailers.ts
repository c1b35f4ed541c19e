import type {StateSource} from '@lmco/core-runtime';
import {stores} from './ids';

/** A retailer that serves one of the places known so far. */
export const findRetailer = (from: StateSource, retailerId: number | string) => {
  const places = Object.values(stores.read(from)?.data.storesMap ?? {});
  const known = places.flatMap(place => place?.storesDTO ?? []);
  return known.find(({retailer}) => String(retailer.id) === String(retailerId))?.retailer;
};

export const findRetailerName = (from: StateSource, retailerId: number | string): string | undefined =>
  findRetailer(from, retailerId)?.name;
