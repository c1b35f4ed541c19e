import type {Point} from '@lmco/core-utils';

/** Returns the distance in metres. */
export {getDistanceByLatLon as getLocationDistance} from '@lmco/core-utils';

/** Whether both points are exactly equal. */
export const isPointsEquals = (a: Point, b: Point): boolean => a.lat === b.lat && a.lon === b.lon;
