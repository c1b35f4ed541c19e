export type Point = {readonly lat: number; readonly lon: number};

const EARTH_RADIUS = 6_371_000;
const RADIAN = Math.PI / 180;

/** Distance in metres, along the earth's surface. */
export const getDistanceByLatLon = (a: Point, b: Point): number => {
  const halfLat = ((b.lat - a.lat) * RADIAN) / 2;
  const halfLon = ((b.lon - a.lon) * RADIAN) / 2;
  const chord =
    Math.sin(halfLat) ** 2 + Math.cos(a.lat * RADIAN) * Math.cos(b.lat * RADIAN) * Math.sin(halfLon) ** 2;
  return 2 * EARTH_RADIUS * Math.asin(Math.min(1, Math.sqrt(chord)));
};

/**
 * Points up to about 10 cm apart are equal, because servers return coordinates with different last digits.
 */
export const isPointsEqual = (a: Point, b: Point): boolean =>
  Math.abs(a.lat - b.lat) < 1e-6 && Math.abs(a.lon - b.lon) < 1e-6;
