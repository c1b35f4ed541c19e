/*
 * Finds the shortest way between two addresses on a graph made from the street lines.
 * `buildNetwork` cuts streets into edges wherever they cross or touch, and the result is kept in
 * `network` from the first request on. `findRoute` moves both doors to their nearest edges,
 * searches from junction to junction, and then joins the lines of the edges into one route.
 * Distances are in metres on the flat plan; only the finished route is turned back into points.
 */
import {
  between,
  crossing,
  distanceBetween,
  type Line,
  lengthOf,
  type Point,
  positionAlong,
  type Spot,
  shareNearest,
  toPoint,
  toSpot,
} from './geometry';
import {createGrid} from './grid';
import {streets} from './streets';

/** A route between two addresses. */
export interface Route {
  points: readonly Point[];
  /**
   * Rounded, and includes the walk from each door to its street.
   */
  metres: number;
}

/** A part of a street between two junctions. */
interface Edge {
  from: number;
  to: number;
  line: Line;
  length: number;
}

/** A street that ends within this distance of another one leads into it. In metres. */
const JUNCTION_METRES = 4;

/**
 * Cuts out the part between two distances, where `from` must not exceed `to`. Spots exactly at a
 * limit are left out of `inside`, because the ends are added separately: with spots at 0, 100 and
 * 200, the slice from 50 to 200 has spots at 50, 100 and 200.
 */
const sliceOf = (line: Line, from: number, to: number): Line => {
  let passed = 0;
  const inside = line.filter((spot, i) => {
    passed += i === 0 ? 0 : distanceBetween(line[i - 1]!, spot);
    return passed > from && passed < to;
  });
  return [positionAlong(line, from).spot, ...inside, positionAlong(line, to).spot];
};

const buildNetwork = () => {
  const junctions: Spot[] = [];
  const known = createGrid<number>(50);
  const junctionAt = (spot: Spot) => {
    let found: number | undefined;
    known.hasNear([spot], JUNCTION_METRES, index => {
      // Spots within the limit get the same junction number, and only this connects streets in the
      // graph.
      if (distanceBetween(junctions[index]!, spot) > JUNCTION_METRES) return false;
      found = index;
      return true;
    });
    if (found !== undefined) return found;
    junctions.push(spot);
    known.add([spot], junctions.length - 1);
    return junctions.length - 1;
  };

  interface Piece {
    street: number;
    a: Spot;
    b: Spot;
    /** Distance from the start of the street, in metres. */
    start: number;
  }
  const pieces = createGrid<Piece>(100);
  const stops: {at: number; junction: number}[][] = streets.map(() => []);
  const addStop = (piece: Piece, share: number, junction: number) =>
    stops[piece.street]!.push({at: piece.start + share * distanceBetween(piece.a, piece.b), junction});

  streets.forEach(({line}, street) => {
    let start = 0;
    line.slice(1).forEach((b, i) => {
      const piece = {street, a: line[i]!, b, start};
      start += distanceBetween(piece.a, b);
      pieces.hasNear([piece.a, b], JUNCTION_METRES, other => {
        // Pieces of one street touch at their common spot, which is no junction.
        if (other.street === street) return false;
        const shares = crossing(piece.a, b, other.a, other.b);
        if (shares) {
          const junction = junctionAt(between(piece.a, b, shares[0]));
          addStop(piece, shares[0], junction);
          addStop(other, shares[1], junction);
          return false;
        }
        // Without a real crossing, a street may still end at the other one, so each of the four
        // ends is tried against the opposite piece.
        for (const [end, one, two] of [
          [piece.a, piece, other],
          [b, piece, other],
          [other.a, other, piece],
          [other.b, other, piece],
        ] as const) {
          const share = shareNearest(end, two.a, two.b);
          if (distanceBetween(end, between(two.a, two.b, share)) > JUNCTION_METRES) continue;
          const junction = junctionAt(end);
          addStop(one, end === one.a ? 0 : 1, junction);
          addStop(two, share, junction);
        }
        return false;
      });
      // Added after the lookup, so each pair of pieces is compared once.
      pieces.add([piece.a, b], piece);
    });
  });

  const edges = streets.flatMap(({line}, street): Edge[] => {
    const length = lengthOf(line);
    // Both ends are stops even where nothing joins, which keeps dead ends reachable. Sorting is
    // needed because stops arrive in the order they were found.
    const all = [
      {at: 0, junction: junctionAt(line[0]!)},
      ...stops[street]!,
      {at: length, junction: junctionAt(line.at(-1)!)},
    ].toSorted((one, other) => one.at - other.at);
    return all.slice(1).flatMap((stop, i): Edge[] => {
      const before = all[i]!;
      // Also drops repeated stops, since a junction can be found through several pieces.
      if (before.junction === stop.junction) return [];
      const piece = sliceOf(line, before.at, stop.at);
      return [{from: before.junction, to: stop.junction, line: piece, length: lengthOf(piece)}];
    });
  });
  const edgesByJunction = new Map<number, Edge[]>();
  for (const edge of edges) {
    // Listed at both ends, so an edge can be walked either way; its line still runs from `from` to
    // `to`.
    for (const end of [edge.from, edge.to])
      edgesByJunction.set(end, [...(edgesByJunction.get(end) ?? []), edge]);
  }
  return {edges, edgesByJunction};
};

let network: ReturnType<typeof buildNetwork> | undefined;

/** Finds the nearest point of a street, where the route from a door starts. */
const joinStreet = (spot: Spot, edges: readonly Edge[]) => {
  let best = {edge: edges[0]!, at: 0, spot, metres: Number.POSITIVE_INFINITY};
  for (const edge of edges) {
    let start = 0;
    edge.line.slice(1).forEach((b, i) => {
      const a = edge.line[i]!;
      const length = distanceBetween(a, b);
      const share = shareNearest(spot, a, b);
      const there = between(a, b, share);
      const metres = distanceBetween(spot, there);
      // `at` counts from the start of the edge's line, as `sliceOf` expects.
      if (metres < best.metres) best = {edge, at: start + share * length, spot: there, metres};
      start += length;
    });
  }
  return best;
};

/** Returns the shortest route along the streets, including the way between doors and streets. */
export const findRoute = (from: Point, to: Point): Route => {
  network ??= buildNetwork();
  const {edges, edgesByJunction} = network;
  const [start, goal] = [joinStreet(toSpot(from), edges), joinStreet(toSpot(to), edges)];

  const finish = (line: Line): Route => {
    // Joined slices repeat their common end spot; this removes the double.
    const whole = [toSpot(from), ...line, toSpot(to)].filter(
      (spot, i, all) => i === 0 || distanceBetween(all[i - 1]!, spot) > 0.5,
    );
    return {points: whole.map(toPoint), metres: Math.round(lengthOf(whole))};
  };
  const partOf = (edge: Edge, a: number, b: number) =>
    a <= b ? sliceOf(edge.line, a, b) : sliceOf(edge.line, b, a).toReversed();
  // The search below starts at the ends of the edge and would make a detour through a junction.
  if (start.edge === goal.edge) return finish(partOf(start.edge, start.at, goal.at));

  // On an edge of 200 metres joined at 50, the ends start with 50 and 150. They have no `edge`,
  // which later ends the walk back.
  const best = new Map<number, {metres: number; from?: number; edge?: Edge}>([
    [start.edge.from, {metres: start.at}],
    [start.edge.to, {metres: start.edge.length - start.at}],
  ]);
  const open = new Set(best.keys());
  const done = new Set<number>();
  const metresTo = (junction: number) => best.get(junction)?.metres ?? Number.POSITIVE_INFINITY;
  // Both ends of the goal's edge must be settled, because the nearer one isn't always the better
  // way in.
  while (open.size > 0 && !(done.has(goal.edge.from) && done.has(goal.edge.to))) {
    let here = -1;
    for (const junction of open) if (here < 0 || metresTo(junction) < metresTo(here)) here = junction;
    open.delete(here);
    done.add(here);
    for (const edge of edgesByJunction.get(here) ?? []) {
      const next = edge.from === here ? edge.to : edge.from;
      const metres = metresTo(here) + edge.length;
      if (metres >= metresTo(next)) continue;
      best.set(next, {metres, from: here, edge});
      open.add(next);
    }
  }

  const {edge: last, at} = goal;
  // With 500 metres to `from`, 450 to `to`, and the goal at 30 of 100, the ways are 530 and 520,
  // so the route arrives through `to`.
  const isFromStart = metresTo(last.from) + at <= metresTo(last.to) + last.length - at;
  const pieces: Line[] = [partOf(last, isFromStart ? 0 : last.length, at)];
  let here = isFromStart ? last.from : last.to;
  // Walks back from the goal, so pieces go in at the front, and an edge walked against its
  // direction is reversed.
  for (let step = best.get(here); step?.edge; step = best.get(here)) {
    pieces.unshift(step.edge.to === here ? step.edge.line : step.edge.line.toReversed());
    here = step.from!;
  }
  pieces.unshift(partOf(start.edge, start.at, here === start.edge.from ? 0 : start.edge.length));
  return finish(pieces.flat());
};

/** Returns the position after a distance along the route. */
export const pointAlong = ({points}: Route, metres: number): Point =>
  toPoint(positionAlong(points.map(toSpot), metres).spot);
