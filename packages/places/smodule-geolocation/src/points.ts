import type {Point} from '@lmco/core-utils';

/** In metres. */
export {getDistanceByLatLon as getLocationDistance} from '@lmco/core-utils';

/** The very same point, to the last digit. */
export const isPointsEquals = (a: Point, b: Point): boolean => a.lat === b.lat && a.lon === b.lon;
