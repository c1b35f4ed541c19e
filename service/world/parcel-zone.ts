import {districtAt, type Point} from './town';

/** Whether parcels are delivered here: in the town, but not yet in its villages. */
export const isInParcelZone = (point: Point): boolean => {
  const district = districtAt(point);
  return district !== undefined && district.settlement === undefined;
};
