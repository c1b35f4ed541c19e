import {seededRandom} from '../seeded-random';
import {
  between,
  distanceBetween,
  isInside,
  type Line,
  lineToArea,
  pieceOf,
  roundCorners,
  type Spot,
  smoothCurve,
} from './geometry';
import {createGrid} from './grid';
import {
  type Crossing,
  crossings,
  lakes,
  mainStreets,
  type Quarter,
  quarters,
  railway,
  river,
  type StreetKind,
} from './plan';

/** A continuous part of a street. A street that a park interrupts has several. */
export interface Street {
  name: string;
  kind: StreetKind;
  line: Line;
}

export interface Area {
  name: string;
  area: Line;
}

/** Widths without the space between the street and the houses. */
export const streetWidths: Readonly<Record<StreetKind, number>> = {
  avenue: 30,
  main: 22,
  street: 14,
  lane: 9,
  road: 12,
};

const main = mainStreets.map(({through, ...street}) => ({
  ...street,
  through,
  line: smoothCurve(through.map(name => crossings[name])),
}));

/** Returns the main street between two crossings, or a straight line if there is none. */
const sideOf = (from: Crossing, to: Crossing): Line => {
  for (const {through, line} of main) {
    const [start, end] = [through.indexOf(from), through.indexOf(to)];
    if (start < 0 || end < 0 || Math.abs(start - end) !== 1) continue;
    const piece = pieceOf(line, Math.min(start, end), Math.max(start, end));
    return start < end ? piece : piece.toReversed();
  }
  return [crossings[from], crossings[to]];
};

type Block = readonly [column: number, row: number];

const pointOn = (line: Line, share: number): Spot => {
  const place = Math.min(Math.max(share, 0), 1) * (line.length - 1);
  const index = Math.min(Math.floor(place), line.length - 2);
  return between(line[index]!, line[index + 1]!, place - index);
};

export interface Ground extends Quarter {
  outline: Line;
  /** Returns a position inside, given as shares from west to east and from south to north. */
  place(u: number, v: number): Spot;
  /** Positions of the small streets and the edges of the quarter, as shares. */
  columns: readonly number[];
  rows: readonly number[];
}

/**
 * Varies the distance between streets, because equal ones look artificial. The variation depends on the name,
 * so a street continues straight in the next quarter.
 */
const stepsOf = (names: readonly string[]) => [
  0,
  ...names.map((name, i) => (i + 1 + (seededRandom(`${name} place`) - 0.5) * 0.36) / (names.length + 1)),
  1,
];

const groundOf = (quarter: Quarter): Ground => {
  const [sw, se, ne, nw] = quarter.corners as readonly [Crossing, Crossing, Crossing, Crossing];
  const [south, east, north, west] = [sideOf(sw, se), sideOf(se, ne), sideOf(nw, ne), sideOf(sw, nw)];
  const {curvature = 0} = quarter;
  // The quarter has four curved sides. Every line inside is a mixture of all of them.
  const blend = (u: number, v: number, axis: 0 | 1) =>
    (1 - v) * pointOn(south, u)[axis] +
    v * pointOn(north, u)[axis] +
    (1 - u) * pointOn(west, v)[axis] +
    u * pointOn(east, v)[axis] -
    (1 - u) * (1 - v) * crossings[sw][axis] -
    u * (1 - v) * crossings[se][axis] -
    u * v * crossings[ne][axis] -
    (1 - u) * v * crossings[nw][axis];
  const place = (u: number, v: number): Spot => {
    const bend = curvature * Math.sin(Math.PI * u) * Math.sin(Math.PI * v);
    return [blend(u + bend, v - bend, 0), blend(u + bend, v - bend, 1)];
  };
  return {
    ...quarter,
    outline: [...south, ...east.slice(1), ...north.toReversed().slice(1), ...west.toReversed().slice(1, -1)],
    place,
    columns: stepsOf(quarter.southToNorth),
    rows: stepsOf(quarter.westToEast),
  };
};

export const grounds: readonly Ground[] = quarters.map(groundOf);

const groundsByPlace = createGrid<Ground>(200);
for (const ground of grounds) groundsByPlace.add(ground.outline, ground);

export const groundAt = (spot: Spot): Ground | undefined => {
  let found: Ground | undefined;
  groundsByPlace.hasNear([spot], 0, ground => {
    if (isInside(spot, ground.outline)) found = ground;
    return found !== undefined;
  });
  return found;
};

/**
 * Returns the outline of some blocks. `inset` is its distance from the middle of the streets around them, in
 * metres.
 */
export const blockArea = (
  {place, columns, rows}: Ground,
  [left, bottom]: Block,
  [right, top]: Block,
  inset: number,
): Line => {
  const [u0, u1, v0, v1] = [columns[left]!, columns[right + 1]!, rows[bottom]!, rows[top + 1]!];
  const du = inset / Math.max(distanceBetween(place(u0, (v0 + v1) / 2), place(u1, (v0 + v1) / 2)), 1);
  const dv = inset / Math.max(distanceBetween(place((u0 + u1) / 2, v0), place((u0 + u1) / 2, v1)), 1);
  const [a, b, c, d] = [u0 + du * (u1 - u0), u1 - du * (u1 - u0), v0 + dv * (v1 - v0), v1 - dv * (v1 - v0)];
  const steps = [0, 0.25, 0.5, 0.75];
  return [
    ...steps.map(t => place(a + (b - a) * t, c)),
    ...steps.map(t => place(b, c + (d - c) * t)),
    ...steps.map(t => place(b - (b - a) * t, d)),
    ...steps.map(t => place(a, d - (d - c) * t)),
  ];
};

export const parks: readonly Area[] = grounds.flatMap(ground =>
  (ground.parks ?? []).map(({name, blocks: [from, to]}) => ({
    name,
    area: roundCorners(blockArea(ground, from, to, 14), 0.2),
  })),
);

/** Enough steps for a curve to look smooth. */
const STEPS = 8;

const smallStreets = grounds.flatMap(
  ({place, southToNorth, westToEast, columns, rows, building, parks: greens = []}): Street[] => {
    const kind: StreetKind = building === 'gardens' ? 'lane' : 'street';
    /** Whether a street runs between two blocks. There is none inside a park. */
    const isOpen = (one: Block, other: Block) =>
      !greens.some(({blocks: [from, to]}) =>
        [one, other].every(
          ([column, row]) => column >= from[0] && column <= to[0] && row >= from[1] && row <= to[1],
        ),
      );
    const draw = (
      name: string,
      steps: readonly number[],
      open: (i: number) => boolean,
      spot: (t: number) => Spot,
    ) =>
      steps.slice(1).flatMap((end, i): Street[] => {
        if (!open(i)) return [];
        const start = steps[i]!;
        const line = Array.from({length: STEPS + 1}, (_, step) =>
          spot(start + ((end - start) * step) / STEPS),
        );
        return [{name, kind, line}];
      });
    return [
      ...southToNorth.flatMap((name, i) =>
        draw(
          name,
          rows,
          row => isOpen([i, row], [i + 1, row]),
          v => place(columns[i + 1]!, v),
        ),
      ),
      ...westToEast.flatMap((name, i) =>
        draw(
          name,
          columns,
          column => isOpen([column, i], [column, i + 1]),
          u => place(u, rows[i + 1]!),
        ),
      ),
    ];
  },
);

/** Joins parts of a street with the same name, so that the house numbers continue. */
const join = (streets: readonly Street[]): Street[] => {
  const joined: Street[] = [];
  for (const street of streets) {
    const before = joined.findIndex(
      ({name, line}) => name === street.name && distanceBetween(line.at(-1)!, street.line[0]!) < 2,
    );
    if (before < 0) joined.push(street);
    else joined[before] = {...street, line: [...joined[before]!.line, ...street.line.slice(1)]};
  }
  return joined;
};

export const streets: readonly Street[] = [
  ...main.map(({name, kind, line}) => ({name, kind, line})),
  ...join(smallStreets),
];

export const rails = smoothCurve(railway);
export const riverLine = smoothCurve(river);
/** The river is wider where it flows more slowly, south of the old town. */
export const riverArea = lineToArea(
  riverLine,
  share => 120 + 60 * Math.sin(Math.PI * share) + 30 * Math.sin(17 * share),
);
/** Meadows and quays along the river. */
export const banks = lineToArea(
  riverLine,
  share => 330 + 60 * Math.sin(Math.PI * share) + 50 * Math.sin(23 * share),
);
export const waters: readonly Area[] = [
  {name: 'Серебрянка', area: riverArea},
  ...lakes.map(({name, outline}) => ({name, area: roundCorners(outline)})),
];
