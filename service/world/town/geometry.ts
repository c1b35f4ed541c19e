export interface Point {
  lat: number;
  lon: number;
}

/** Metres east and north of the town's centre. The town is drawn in these coordinates. */
export type Spot = readonly [x: number, y: number];
export type Line = readonly Spot[];

/** In reality there is forest and bog here, without any streets. */
export const CENTER: Point = {lat: 56.53, lon: 44.98};

const METRES_IN_LAT = 111_320;
const METRES_IN_LON = METRES_IN_LAT * Math.cos((CENTER.lat * Math.PI) / 180);

const round = (degrees: number) => Math.round(degrees * 1e6) / 1e6;

export const toPoint = ([x, y]: Spot): Point => ({
  lat: round(CENTER.lat + y / METRES_IN_LAT),
  lon: round(CENTER.lon + x / METRES_IN_LON),
});

export const toSpot = ({lat, lon}: Point): Spot => [
  (lon - CENTER.lon) * METRES_IN_LON,
  (lat - CENTER.lat) * METRES_IN_LAT,
];

// Called hundreds of thousands of times while the houses are placed, and several times faster than
// `Math.hypot`.
export const distanceBetween = (a: Spot, b: Spot) => Math.sqrt((a[0] - b[0]) ** 2 + (a[1] - b[1]) ** 2);

export const between = (a: Spot, b: Spot, share: number): Spot => [
  a[0] + (b[0] - a[0]) * share,
  a[1] + (b[1] - a[1]) * share,
];

export const lengthOf = (line: Line) =>
  line.reduce((sum, spot, i) => (i === 0 ? 0 : sum + distanceBetween(line[i - 1]!, spot)), 0);

/** Returns the position at a distance along a line, and the line's direction there. */
export const positionAlong = (line: Line, metres: number): {spot: Spot; direction: Spot} => {
  let left = Math.max(metres, 0);
  for (let i = 1; i < line.length; i++) {
    const [from, to] = [line[i - 1]!, line[i]!];
    const length = distanceBetween(from, to);
    if (length > 0 && (left <= length || i === line.length - 1)) {
      const direction: Spot = [(to[0] - from[0]) / length, (to[1] - from[1]) / length];
      return {spot: between(from, to, Math.min(left / length, 1)), direction};
    }
    left -= length;
  }
  return {spot: line[0]!, direction: [1, 0]};
};

/** Returns the position on a segment that is nearest to the spot, as a share of the segment. */
export const shareNearest = (spot: Spot, a: Spot, b: Spot) => {
  const dx = b[0] - a[0];
  const dy = b[1] - a[1];
  const square = dx * dx + dy * dy;
  if (square === 0) return 0;
  return Math.min(Math.max(((spot[0] - a[0]) * dx + (spot[1] - a[1]) * dy) / square, 0), 1);
};

/** Returns the distance between a spot and a segment. */
export const distanceToSegment = (spot: Spot, a: Spot, b: Spot) => {
  const share = shareNearest(spot, a, b);
  const x = a[0] + (b[0] - a[0]) * share - spot[0];
  const y = a[1] + (b[1] - a[1]) * share - spot[1];
  return Math.sqrt(x * x + y * y);
};

/** Returns where two segments cross, as shares of both. */
export const crossing = (a: Spot, b: Spot, c: Spot, d: Spot): readonly [number, number] | undefined => {
  const abX = b[0] - a[0];
  const abY = b[1] - a[1];
  const cdX = d[0] - c[0];
  const cdY = d[1] - c[1];
  const cross = abX * cdY - abY * cdX;
  if (cross === 0) return undefined;
  const first = ((c[0] - a[0]) * cdY - (c[1] - a[1]) * cdX) / cross;
  const second = ((c[0] - a[0]) * abY - (c[1] - a[1]) * abX) / cross;
  return first >= 0 && first <= 1 && second >= 0 && second <= 1 ? [first, second] : undefined;
};

/** Returns the sides of an area. */
export const edgesOf = (area: Line) => area.map((spot, i) => [spot, area[(i + 1) % area.length]!] as const);

export const isInside = ([x, y]: Spot, area: Line) => {
  let inside = false;
  for (let i = 0, j = area.length - 1; i < area.length; j = i++) {
    const a = area[i]!;
    const b = area[j]!;
    if (a[1] > y !== b[1] > y && x < ((b[0] - a[0]) * (y - a[1])) / (b[1] - a[1]) + a[0]) inside = !inside;
  }
  return inside;
};

const STEPS = 12;

/** Returns a smooth curve through all spots, with `STEPS` steps between two of them. */
export const smoothCurve = (spots: Line): Line => {
  const at = (i: number): Spot => {
    if (i < 0) return between(spots[1]!, spots[0]!, 2);
    return i < spots.length ? spots[i]! : between(spots.at(-2)!, spots.at(-1)!, 2);
  };
  const smooth = (a: number, b: number, c: number, d: number, t: number) =>
    0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t ** 2 + (3 * b - a - 3 * c + d) * t ** 3);
  const pieces = spots.slice(1).flatMap((_, i) => {
    const [a, b, c, d] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    return Array.from({length: STEPS}, (_, step): Spot => {
      const t = step / STEPS;
      return [smooth(a[0], b[0], c[0], d[0], t), smooth(a[1], b[1], c[1], d[1], t)];
    });
  });
  return [...pieces, spots.at(-1)!];
};

/** Returns the part of a smooth curve between two of its original spots. */
export const pieceOf = (line: Line, from: number, to: number): Line =>
  line.slice(from * STEPS, to * STEPS + 1);

/** Rounds the corners of an area by cutting them twice. */
export const roundCorners = (area: Line, share = 0.25): Line => {
  const cut = (corners: Line) =>
    corners.flatMap((spot, i) => {
      const next = corners[(i + 1) % corners.length]!;
      return [between(spot, next, share), between(spot, next, 1 - share)];
    });
  return cut(cut(area));
};

/** Turns a line into an area of a certain width, which can change along the line. */
export const lineToArea = (line: Line, width: (share: number) => number): Line => {
  const bank = (side: 1 | -1) =>
    line.map((spot, i): Spot => {
      const [before, after] = [line[Math.max(i - 1, 0)]!, line[Math.min(i + 1, line.length - 1)]!];
      const length = distanceBetween(before, after) || 1;
      const aside = (side * width(i / (line.length - 1))) / 2 / length;
      return [spot[0] - (after[1] - before[1]) * aside, spot[1] + (after[0] - before[0]) * aside];
    });
  return [...bank(1), ...bank(-1).toReversed()];
};
