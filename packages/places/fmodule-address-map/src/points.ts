import type {Point} from '@lmco/core-utils';

type MaybePoint = Partial<Point> | null | undefined;

const near = (a: number | undefined, b: number | undefined): boolean =>
  !!a && !!b && Math.abs(a - b) < 0.000001;

/** A missing coordinate is written as 0 in places, so 0 equals nothing. */
export const pointEqual = (a: MaybePoint, b: MaybePoint): boolean =>
  near(a?.lat, b?.lat) && near(a?.lon, b?.lon);
