import type {MapPoint, MapWay} from '@lmco/core-device';

export type Bounds = readonly [west: number, south: number, east: number, north: number];

export const boundsOf = (points: readonly MapPoint[]): Bounds => {
  const lats = points.map(({lat}) => lat);
  const lons = points.map(({lon}) => lon);
  return [Math.min(...lons), Math.min(...lats), Math.max(...lons), Math.max(...lats)];
};

export const geoRectOf = ([west, south, east, north]: Bounds) => ({
  northEastPoint: {lat: north, lon: east},
  southWestPoint: {lat: south, lon: west},
});

/** Milliseconds. */
export const MOVE_DURATION = 350;

export const SCALE = {least: 9, greatest: 19, usual: 15} as const;

/** Beside a map's edges, for points that are to be seen whole with their marks. */
export const EDGE = 48;

/** The style's layer of houses, and how the chosen one is drawn over it. */
export const HOUSES = 'houses';
export const CHOSEN = {source: 'chosen-house', fill: '#C6CFD6', edge: '#A9B6C0'} as const;

/** What lies ahead is a line, what lies behind only dots. */
export const WAY = {
  passed: {id: 'way-passed', paint: {'line-color': '#A3AEB7', 'line-width': 4.5, 'line-dasharray': [0, 2]}},
  ahead: {id: 'way-ahead', paint: {'line-color': '#24282B', 'line-width': 4.5}},
};
export const WAY_LAYOUT = {'line-cap': 'round', 'line-join': 'round'} as const;
export const WAY_PARTS = ['passed', 'ahead'] as const satisfies readonly (keyof MapWay)[];

export const toLine = (points: readonly MapPoint[]) => ({
  type: 'Feature' as const,
  properties: {},
  geometry: {type: 'LineString' as const, coordinates: points.map(({lat, lon}) => [lon, lat])},
});
