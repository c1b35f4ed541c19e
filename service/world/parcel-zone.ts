import {districtAt, type Point} from './town';

/** Parcels are fetched and brought within the town; its villages wait for more couriers. */
export const isInParcelZone = (point: Point): boolean => {
  const district = districtAt(point);
  return district !== undefined && district.settlement === undefined;
};
