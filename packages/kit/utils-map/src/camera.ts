import type {MapPoint, MapWay} from '@lmco/core-device';

export type Bounds = readonly [west: number, south: number, east: number, north: number];

export const getBounds = (points: readonly MapPoint[]): Bounds => {
  const lats = points.map(({lat}) => lat);
  const lons = points.map(({lon}) => lon);
  return [Math.min(...lons), Math.min(...lats), Math.max(...lons), Math.max(...lats)];
};

/** In points. A group of close markers always gets an area at least this wide. */
const MIN_AREA_WIDTH = 200;
/** Width of the whole world at scale 0, in points. */
const WORLD_WIDTH = 512;

/**
 * Enlarges the bounds so that fitting them doesn't zoom in further than `scale`. For the library that has no
 * such limit.
 */
export const limitZoom = ([west, south, east, north]: Bounds, scale: number): Bounds => {
  const width = (MIN_AREA_WIDTH * 360) / (WORLD_WIDTH * 2 ** scale);
  const height = width * Math.cos((((south + north) / 2) * Math.PI) / 180);
  const x = Math.max(0, width - (east - west)) / 2;
  const y = Math.max(0, height - (north - south)) / 2;
  return [west - x, south - y, east + x, north + y];
};

export const toGeoRect = ([west, south, east, north]: Bounds) => ({
  northEastPoint: {lat: north, lon: east},
  southWestPoint: {lat: south, lon: west},
});

/** In milliseconds. */
export const MOVE_DURATION = 350;

export const SCALE = {least: 9, greatest: 19, usual: 15} as const;

/** Padding at the map's edges in points, so that markers are fully visible. */
export const MAP_PADDING = 48;

/**
 * Where the map shows its licence: beside the back button, which covers the corner on most screens. Phones add the
 * height of the status bar.
 */
export const ATTRIBUTION_POSITION = {top: 20, left: 64} as const;

/** The buildings layer of the map style, and the colours of the selected building. */
export const BUILDINGS_LAYER = 'houses';
export const SELECTED_BUILDING = {source: 'chosen-house', fill: '#C6CFD6', edge: '#A9B6C0'} as const;

/** The remaining route is a solid line, the completed part is dotted. */
export const ROUTE_LINES = {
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
