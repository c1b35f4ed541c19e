/*
 * Places houses along the streets and finds them again by position. The first call that needs them
 * runs a single pass: ways, parks and waters go into grids, then both sides of each street are
 * walked, and a house is added where its outline is free. Order matters, because each house takes
 * space from those that are tried after it. The seeds name the street, side, attempt and purpose,
 * so a changed street name or start gives other seeds. The houses and the search grid are kept in
 * the module once created.
 */
import {uuidOf} from '../../ids';
import {seededBetween as amount, seededRandom} from '../seeded-random';
import {
  between,
  crossing,
  distanceBetween,
  distanceToSegment,
  edgesOf,
  isInside,
  type Line,
  lengthOf,
  type Point,
  positionAlong,
  type Spot,
  toPoint,
} from './geometry';
import {createGrid} from './grid';
import {type Building, type District, districts} from './plan';
import {type Ground, groundAt, parks, rails, streets, streetWidths, waters} from './streets';

export const TOWN = 'Кленовск';
export const REGION = 'Нижегородская область';

export interface House {
  id: string;
  street: string;
  number: string;
  point: Point;
  district: District;
  /** The town or a village near it. */
  city: string;
  region: string;
  postcode: string;
  /** The corners of its outline. */
  footprint: readonly Point[];
}

interface Size {
  front: readonly [number, number];
  depth: readonly [number, number];
  /** Distance from the edge of the street. */
  back: number;
  gap: readonly [number, number];
}

/**
 * `front` runs along the street and `depth` away from it. A house of `gardens` with a front of 12
 * and a gap of 25 moves the walk on by 37 metres.
 */
const sizes: Readonly<Record<Building, Size>> = {
  dense: {front: [18, 38], depth: [13, 17], back: 4, gap: [3, 8]},
  slabs: {front: [26, 78], depth: [12, 14], back: 12, gap: [9, 20]},
  gardens: {front: [10, 16], depth: [9, 13], back: 7, gap: [20, 32]},
  halls: {front: [45, 110], depth: [28, 55], back: 12, gap: [18, 40]},
};

/**
 * The order of corners is fixed: both ends of the front, then the back in the opposite direction,
 * so that corner 2 lies behind corner 1. `withWing` and `middleOf` depend on it.
 */
type Box = readonly [Spot, Spot, Spot, Spot];

/** Returns a rectangle whose front is parallel to a direction, and whose rest is on the given side. */
const boxOf = ([x, y]: Spot, [dx, dy]: Spot, front: number, depth: number, side: 1 | -1): Box => {
  const corner = (along: number, aside: number): Spot => [
    x + dx * along - dy * aside * side,
    y + dy * along + dx * aside * side,
  ];
  return [corner(-front / 2, 0), corner(front / 2, 0), corner(front / 2, depth), corner(-front / 2, depth)];
};

/** Returns the distance between an area and a segment, or 0 if they touch. */
const distanceTo = (area: Line, a: Spot, b: Spot) => {
  // Covers a segment that lies completely inside and so crosses no side. If nothing touches, the
  // shortest distance always starts at an end of the segment or at a corner, which the loop
  // compares.
  if (isInside(a, area)) return 0;
  let least = Number.POSITIVE_INFINITY;
  for (let i = 0; i < area.length; i++) {
    const from = area[i]!;
    const to = area[(i + 1) % area.length]!;
    if (crossing(from, to, a, b)) return 0;
    least = Math.min(
      least,
      distanceToSegment(from, a, b),
      distanceToSegment(a, from, to),
      distanceToSegment(b, from, to),
    );
  }
  return least;
};

const HOUSE_GAP = 3;
/**
 * The first test finds a shape that lies completely within the other. The reverse case is found by
 * `distanceTo`, which returns 0 for a side that starts inside `one`.
 */
const areTooNear = (one: Line, other: Line) =>
  isInside(one[0]!, other) || edgesOf(other).some(([a, b]) => distanceTo(one, a, b) < HOUSE_GAP);

/**
 * The circle contains the whole shape, because `reach` goes to the farthest corner. It needn't be
 * the smallest one, so it also works for houses with a wing.
 */
const circleOf = (shape: Line) => {
  const middle = between(shape[0]!, shape[2]!, 0.5);
  return {
    shape,
    middle,
    reach: shape.reduce((most, spot) => Math.max(most, distanceBetween(middle, spot)), 0),
  };
};

const middleOf = (box: Box): Spot => between(between(box[0], box[1], 0.5), between(box[2], box[3], 0.5), 0.5);

const WING_WIDTH = 12;

/** Adds a wing at one end of a house, into the yard. */
const withWing = ([a, b, c, d]: Box, length: number): Line => {
  // A share above 1 continues past the back wall. With a depth of 15 and a length of 12 it is 1.8,
  // so the wing ends 27 metres from the front.
  const longer = 1 + length / distanceBetween(b, c);
  const inner = between(c, d, WING_WIDTH / distanceBetween(c, d));
  const opposite = between(b, a, WING_WIDTH / distanceBetween(a, b));
  return [a, b, between(b, c, longer), between(opposite, inner, longer), inner, d];
};

interface Built {
  house: House;
  shape: Line;
}

const build = (): Built[] => {
  const streetSegments = createGrid<{a: Spot; b: Spot; space: number}>(60);
  const addWay = (line: Line, width: number) => {
    for (let i = 1; i < line.length; i++) {
      const [a, b] = [line[i - 1]!, line[i]!];
      streetSegments.add([a, b], {a, b, space: width / 2 + 3});
    }
  };
  for (const {line, kind} of streets) addWay(line, streetWidths[kind]);
  addWay(rails, 24);
  const greens = createGrid<Line>(200);
  for (const {area} of [...parks, ...waters]) greens.add(area, area);

  const taken = createGrid<ReturnType<typeof circleOf>>(60);
  const built: Built[] = [];
  /** Number of houses by street and side. One side has even numbers, the other odd ones. */
  const counts = new Map<string, number>();

  const isFree = (shape: Line) => {
    // Comparing circles first is faster, and enough for most neighbours.
    const {middle, reach} = circleOf(shape);
    // The margin of 20 must not be smaller than a way's `space`, or segments in cells further away
    // would be missed. The rails need 24 / 2 + 3 = 15.
    return (
      !streetSegments.hasNear(
        shape,
        20,
        ({a, b, space}) => distanceToSegment(middle, a, b) < reach + space && distanceTo(shape, a, b) < space,
      ) &&
      !taken.hasNear(
        shape,
        HOUSE_GAP,
        other =>
          distanceBetween(middle, other.middle) < reach + other.reach + HOUSE_GAP &&
          areTooNear(shape, other.shape),
      ) &&
      !greens.hasNear(shape, 0, area => shape.some(spot => isInside(spot, area)))
    );
  };

  const add = (shape: Line, middle: Spot, ground: Ground, street: string, number: string) => {
    taken.add(shape, circleOf(shape));
    const district: District = districts[ground.district];
    const city = district.settlement ?? TOWN;
    built.push({
      shape,
      house: {
        id: uuidOf(`house ${city} ${street} ${number}`),
        street,
        number,
        point: toPoint(middle),
        district,
        city,
        region: REGION,
        postcode: district.postcode,
        footprint: shape.map(toPoint),
      },
    });
  };

  for (const {name, kind, line} of streets) {
    // Roads get no houses, but they are already in `streetSegments`, so houses of other streets
    // keep off them.
    if (kind === 'road') continue;
    const length = lengthOf(line);
    for (const side of [1, -1] as const) {
      let at = 12;
      for (let tries = 0; at < length - 8; tries++) {
        // `tries` also grows after a failed attempt, so the next place is tried with new seeds.
        // The start of the line tells apart streets that share a name.
        const seedFor = (what: string) => `${name} ${Math.round(line[0]![0])} ${side} ${tries} ${what}`;
        const {spot, direction} = positionAlong(line, at);
        const aside = streetWidths[kind] / 2 + 20;
        const ground = groundAt([
          spot[0] - direction[1] * aside * side,
          spot[1] + direction[0] * aside * side,
        ]);
        if (!ground) {
          at += 15;
          continue;
        }
        const {building} = ground;
        const size = sizes[building];
        // Some of the buildings between the slabs are towers.
        const isTower = building === 'slabs' && seededRandom(seedFor('tower')) < 0.16;
        const front = isTower ? 24 : amount(seedFor('front'), ...size.front);
        const depth = isTower ? 22 : amount(seedFor('depth'), ...size.depth);
        // The front is centred here, so the house begins at `at`, and a bend in the street turns
        // it to the direction at its middle.
        const place = positionAlong(line, at + front / 2);
        const edge = streetWidths[kind] / 2 + size.back;
        const onEdge = (back: number): Spot => [
          place.spot[0] - place.direction[1] * back * side,
          place.spot[1] + place.direction[0] * back * side,
        ];
        const box = boxOf(onEdge(edge), place.direction, front, depth, side);
        if (!isFree(box)) {
          at += 6;
          continue;
        }
        const key = `${name} ${side}`;
        // Side 1 counts 1, 3, 5 and the other side 2, 4, 6. A rejected place uses up no number,
        // and lines with the same name continue one count.
        const number = (counts.get(key) ?? (side === 1 ? -1 : 0)) + 2;
        counts.set(key, number);

        const winged = withWing(box, amount(seedFor('wing'), 10, 18));
        const hasWing =
          building === 'dense' && front > 26 && seededRandom(seedFor('winged')) < 0.45 && isFree(winged);
        // The point stays in the middle of the main part, even if there is a wing.
        add(hasWing ? winged : box, middleOf(box), ground, name, String(number));

        // Slab buildings also stand in the yards, at a right angle to the street. Their number is derived
        // from the house in front.
        if (building === 'slabs' && seededRandom(seedFor('yard')) < 0.5) {
          const long = amount(seedFor('long'), 34, 62);
          const behind = boxOf(
            onEdge(edge + depth + amount(seedFor('behind'), 24, 40)),
            place.direction,
            13,
            long,
            side,
          );
          // The house in front is already in `taken`, so this one is checked against it too. Its
          // middle must also lie on the same ground, whose district it is given.
          if (isFree(behind) && groundAt(middleOf(behind)) === ground) {
            add(behind, middleOf(behind), ground, name, `${number}к1`);
          }
        }
        at += front + amount(seedFor('gap'), ...size.gap);
      }
    }
  }
  return built;
};

let built: readonly Built[] | undefined;
let grid: ReturnType<typeof createGrid<Built>> | undefined;

const all = () => {
  built ??= build();
  return built;
};

let list: readonly House[] | undefined;
/** Returns all houses of the town and its villages. They are created on the first call. */
export const houses = (): readonly House[] => {
  list ??= all().map(({house}) => house);
  return list;
};

/** Returns the house at a spot, or the nearest one whose walls are within the radius. */
export const nearestTo = (spot: Spot, radius: number): House | undefined => {
  if (!grid) {
    grid = createGrid(100);
    for (const one of all()) grid.add(one.shape, one);
  }
  let best: {house: House; metres: number} | undefined;
  grid.hasNear([spot], radius, ({house, shape}) => {
    // A segment of no length stands for the spot, and inside a house the distance is 0, which ends
    // the search. An item that is tested twice changes nothing, because only a smaller distance
    // replaces the best one.
    const metres = distanceTo(shape, spot, spot);
    if (metres <= radius && (!best || metres < best.metres)) best = {house, metres};
    return metres === 0;
  });
  return best?.house;
};
