import type {Point} from '@lmco/core-utils';

type MaybePoint = Partial<Point> | null | undefined;

const isSameCoordinate = (a: number | undefined, b: number | undefined): boolean =>
  !!a && !!b && Math.abs(a - b) < 0.000001;

/** Some records have 0 for a missing coordinate, so 0 never equals anything. */
export const pointEqual = (a: MaybePoint, b: MaybePoint): boolean =>
  isSameCoordinate(a?.lat, b?.lat) && isSameCoordinate(a?.lon, b?.lon);
