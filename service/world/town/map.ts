/*
 * Turns the town's plan, streets and houses into GeoJSON layers and hands them out as gzipped
 * buffers. Each builder in `draw` makes the features of one source: planar spots go through
 * `positionOf` to longitude and latitude, while house footprints already come in degrees.
 * `drawMap` runs a builder at the first request for its source, packs the result and keeps it in
 * `drawn` for later callers.
 */
import {gzipSync} from 'node:zlib';
import {type Line, roundCorners, type Spot, smoothCurve, toPoint} from './geometry';
import {houses, TOWN} from './houses';
import {crossings, districts, woods} from './plan';
import {banks, grounds, parks, rails, riverLine, streets, waters} from './streets';
import {yards} from './yards';

/**
 * GeoJSON puts longitude before latitude; swapping them would move the town to another part of the
 * globe.
 */
type Position = readonly [lon: number, lat: number];
type Geometry =
  | {type: 'Point'; coordinates: Position}
  | {type: 'LineString'; coordinates: readonly Position[]}
  | {type: 'Polygon'; coordinates: readonly (readonly Position[])[]};

interface Feature {
  type: 'Feature';
  id?: number;
  properties: Readonly<Record<string, string | number>>;
  geometry: Geometry;
}

export interface FeatureCollection {
  type: 'FeatureCollection';
  features: readonly Feature[];
}

const positionOf = (spot: Spot): Position => {
  const {lat, lon} = toPoint(spot);
  return [lon, lat];
};

const feature = (geometry: Geometry, properties: Feature['properties']): Feature => ({
  type: 'Feature',
  properties,
  geometry,
});
const lineOf = (line: Line, properties: Feature['properties']) =>
  feature({type: 'LineString', coordinates: line.map(positionOf)}, properties);
/**
 * A GeoJSON ring must end where it starts, so the first spot is repeated: three corners give four
 * positions. `area` needs at least one spot.
 */
const areaOf = (area: Line, properties: Feature['properties']) =>
  feature({type: 'Polygon', coordinates: [[...area, area[0]!].map(positionOf)]}, properties);

/**
 * Averages the corners, not the surface, so the result leans towards the side with more spots. An
 * empty area would give NaN.
 */
const middleOf = (area: Line): Spot => [
  area.reduce((sum, [x]) => sum + x, 0) / area.length,
  area.reduce((sum, [, y]) => sum + y, 0) / area.length,
];

/** Returns two winding paths through a park. */
const pathsIn = (area: Line): Line[] => {
  const middle = middleOf(area);
  const side = (share: number) => area[Math.floor(share * area.length)]!;
  // Pulls a spot to 45% of its distance from the middle and shifts it sideways by `turn`. With the
  // middle at [0, 0] and a turn of 0.16, [100, 0] becomes [45, 16].
  const aside = ([x, y]: Spot, turn: number): Spot => [
    middle[0] + (x - middle[0]) * 0.45 - (y - middle[1]) * turn,
    middle[1] + (y - middle[1]) * 0.45 + (x - middle[0]) * turn,
  ];
  return [0.08, 0.33].map(share => {
    const [start, end] = [side(share), side(share + 0.5)];
    return smoothCurve([start, aside(start, 0.16), aside(end, 0.16), end]);
  });
};

const draw = {
  /** Everything except houses. It is small, so the town appears quickly. */
  town: () => [
    ...woods.map(wood => areaOf(roundCorners(wood), {kind: 'wood'})),
    areaOf(banks, {kind: 'wood'}),
    ...yards().map(yard => areaOf(yard, {kind: 'yard'})),
    ...parks.flatMap(({name, area}) => [
      areaOf(area, {kind: 'park'}),
      ...pathsIn(area).map(path => lineOf(path, {kind: 'path'})),
      feature({type: 'Point', coordinates: positionOf(middleOf(area))}, {kind: 'park-name', name}),
    ]),
    ...waters.map(({area}) => areaOf(area, {kind: 'water'})),
    lineOf(riverLine, {kind: 'river', name: waters[0]!.name}),
    ...waters
      .slice(1)
      .map(({name, area}) =>
        feature({type: 'Point', coordinates: positionOf(middleOf(area))}, {kind: 'water-name', name}),
      ),
    lineOf(rails, {kind: 'rails'}),
    ...streets.map(({name, kind, line}) => lineOf(line, {kind, name})),
    ...Object.values(districts).map(district => {
      const outlines = grounds
        .filter(ground => districts[ground.district] === district)
        .map(({outline}) => outline);
      // The middle of the middles: each outline counts once, however many spots it has.
      return feature(
        {type: 'Point', coordinates: positionOf(middleOf(outlines.map(middleOf)))},
        {kind: 'district', name: district.name},
      );
    }),
    feature({type: 'Point', coordinates: positionOf(crossings.B3)}, {kind: 'city', name: TOWN}),
  ],
  // Ids start at 1 and follow the order of `houses()`, so a change of that order renumbers the
  // features.
  houses: () =>
    houses().map(({number, footprint}, index) => ({
      ...feature(
        {
          type: 'Polygon',
          coordinates: [[...footprint, footprint[0]!].map(({lat, lon}): Position => [lon, lat])],
        },
        {number},
      ),
      id: index + 1,
    })),
} satisfies Readonly<Record<string, () => readonly Feature[]>>;

export type MapSource = keyof typeof draw;
export const mapSources = Object.keys(draw) as MapSource[];

const drawn = new Map<MapSource, Buffer>();

/** Returns GeoJSON, compressed to a sixth. It is cached, because it is requested often and never changes. */
export const drawMap = (source: MapSource): Buffer => {
  let packed = drawn.get(source);
  if (!packed) {
    const map: FeatureCollection = {type: 'FeatureCollection', features: draw[source]()};
    packed = gzipSync(JSON.stringify(map));
    // Stored only after packing has succeeded, so a builder that throws runs again at the next
    // request. Callers share this buffer and must not write to it.
    drawn.set(source, packed);
  }
  return packed;
};
