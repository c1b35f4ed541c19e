/*
 * Builds the style that tells a map renderer how to draw the town from two GeoJSON sources, one
 * with the town's shapes and one with its houses. Small helpers create the repeated kinds of
 * layers, and `makeMapStyle` puts them in drawing order. Most layers select their features by the
 * property `kind`, so the data must use the same words as the filters here. Sizes and some
 * opacities are expressions that the renderer evaluates at each zoom level.
 */
import type {MapSource} from './map';

const colours = {
  land: '#EFF2F4',
  wood: '#E6EEE0',
  yard: '#E5EDDF',
  park: '#DCEBD2',
  water: '#CBE2EE',
  house: '#E0E5E9',
  houseEdge: '#D3DADF',
  street: '#FFFFFF',
  rails: '#D0D7DC',
  text: '#7B858D',
  streetText: '#6F7A83',
  greenText: '#7C9A6B',
  waterText: '#6C9DB8',
} as const;

/**
 * These names are sent in the requests for glyphs, so they must match the keys of `fonts` in
 * `glyphs.ts`. Otherwise `drawGlyphs` returns `undefined` and the labels have no letters.
 */
const REGULAR = ['Torven Regular'];
const BOLD = ['Torven SemiBold'];

type Stops = readonly (readonly [zoom: number, value: number])[];
/**
 * Flattens the pairs into the list that the expression expects: `[[15, 10], [18, 15]]` ends up as
 * `15, 10, 18, 15`. Zooms must ascend. Base 1 changes the value evenly, so zoom 16.5 gives 12.5
 * here.
 */
const byZoom = (stops: Stops, base = 1) => ['interpolate', ['exponential', base], ['zoom'], ...stops.flat()];

/** True to scale when zoomed in. When zoomed out, streets stay wide enough to be visible. */
const streetWidth = (metres: number, least: number) => {
  // Points per metre at zoom 18, at the town's latitude.
  const near = metres / 0.165;
  // With base 2 the width doubles with each zoom level, as the map's scale does, hence the 16 for
  // four levels. An avenue of 27 metres is about 164 points wide at zoom 18 and 10 at zoom 14.
  // Rails of 4 metres would be only 1.5 wide at zoom 14, so their least width wins there with 1.6.
  return byZoom(
    [
      [11, least],
      [14, Math.max(near / 16, least * 1.6)],
      [18, near],
      [22, near * 16],
    ],
    2,
  );
};

/**
 * `literal` keeps the renderer from reading the list of kinds as another expression.
 */
const hasKind = (...kinds: string[]) => ['in', ['get', 'kind'], ['literal', kinds]];

/**
 * `more` is spread last and replaces whole properties. A `paint` in it would drop the colour
 * instead of adding to it.
 */
const fill = (id: string, kind: string, colour: string, more: object = {}) => ({
  id,
  type: 'fill',
  source: 'town',
  filter: hasKind(kind),
  paint: {'fill-color': colour, 'fill-antialias': true},
  ...more,
});

/**
 * Round ends and joins fill the notches where separate lines meet at a corner. Without a
 * `minzoom`, a street is visible from zoom 0.
 */
const street = (kind: string, metres: number, least: number, minzoom = 0) => ({
  id: `street-${kind}`,
  type: 'line',
  source: 'town',
  minzoom,
  filter: hasKind(kind),
  layout: {'line-cap': 'round', 'line-join': 'round'},
  paint: {'line-color': colours.street, 'line-width': streetWidth(metres, least)},
});

const textHalo = {'text-halo-color': 'rgba(255,255,255,0.9)', 'text-halo-width': 1.2};

/**
 * Ids of layers must be unique, and this one comes from the first kind alone, so no two calls may
 * start with the same kind.
 */
const streetName = (kinds: string[], minzoom: number, sizes: Stops) => ({
  id: `name-${kinds[0]}`,
  type: 'symbol',
  source: 'town',
  minzoom,
  filter: hasKind(...kinds),
  layout: {
    'symbol-placement': 'line',
    'symbol-spacing': 280,
    'text-field': ['get', 'name'],
    'text-font': REGULAR,
    'text-size': byZoom(sizes),
    'text-max-angle': 30,
    'text-padding': 12,
  },
  paint: {'text-color': colours.streetText, ...textHalo},
});

/**
 * Unlike street names, these labels stand at a point and break into lines when they get too wide.
 * `more` limits the zooms at which they appear.
 */
const placeName = (id: string, kind: string, colour: string, size: Stops, more: object = {}) => ({
  id,
  type: 'symbol',
  source: 'town',
  filter: hasKind(kind),
  layout: {
    'text-field': ['get', 'name'],
    'text-font': REGULAR,
    'text-size': byZoom(size),
    'text-max-width': 7,
    'text-padding': 8,
  },
  paint: {'text-color': colour, ...textHalo},
  ...more,
});

/** Corners of the drawn area (west, south, east, north). The map can't be moved beyond them. */
const BOUNDS = [44.915, 56.5, 45.05, 56.56] as const;

/** Returns the style of the map for browsers and phones. `map` is the base URL of its data. */
export const makeMapStyle = (map: string, center: readonly [lon: number, lat: number]) => {
  // `name` is also the file name in the URL, and its type allows only sources that `./map` knows.
  const source = (name: MapSource, more: object = {}) => ({
    type: 'geojson',
    data: `${map}/${name}.geojson`,
    ...more,
  });
  // Later layers cover earlier ones. Areas come first, then streets from `lane` to `avenue`, so
  // that wide streets lie over narrow ones at junctions, then houses, and names at the top. Yards
  // and houses fade in over a range of zooms instead of appearing suddenly. The name of the city
  // ends at zoom 11.5, exactly where the districts begin, and these give way at 13.8 to the names
  // of parks and main streets, which start at 13.5. The layer `city` repeats its whole layout to
  // change the font, because spreading doesn't merge nested objects.
  return {
    version: 8,
    name: 'Torven',
    center,
    zoom: 15,
    metadata: {bounds: BOUNDS},
    glyphs: `${map}/glyphs/{fontstack}/{range}.pbf`,
    sources: {
      town: source('town', {tolerance: 0.2}),
      houses: source('houses', {tolerance: 0.1}),
    },
    layers: [
      {id: 'land', type: 'background', paint: {'background-color': colours.land}},
      fill('wood', 'wood', colours.wood),
      {
        ...fill('yards', 'yard', colours.yard, {minzoom: 13.5}),
        paint: {
          'fill-color': colours.yard,
          'fill-opacity': byZoom([
            [13.5, 0],
            [15, 1],
          ]),
        },
      },
      fill('parks', 'park', colours.park),
      {
        id: 'paths',
        type: 'line',
        source: 'town',
        minzoom: 14,
        filter: hasKind('path'),
        layout: {'line-cap': 'round'},
        paint: {'line-color': 'rgba(255,255,255,0.75)', 'line-width': streetWidth(3.5, 0.6)},
      },
      fill('water', 'water', colours.water),
      {
        id: 'rails',
        type: 'line',
        source: 'town',
        filter: hasKind('rails'),
        paint: {'line-color': colours.rails, 'line-width': streetWidth(4, 1)},
      },
      street('lane', 9, 0.6, 12.5),
      street('street', 13, 0.8, 12),
      street('road', 11, 1.4),
      street('main', 20, 2),
      street('avenue', 27, 2.8),
      {
        id: 'houses',
        type: 'fill',
        source: 'houses',
        minzoom: 14,
        paint: {
          'fill-color': colours.house,
          'fill-outline-color': colours.houseEdge,
          'fill-opacity': byZoom([
            [14, 0],
            [14.7, 1],
          ]),
        },
      },
      streetName(['lane', 'street', 'road'], 15, [
        [15, 10],
        [18, 15],
      ]),
      streetName(['main', 'avenue'], 13.5, [
        [13.5, 10],
        [18, 16],
      ]),
      {
        id: 'house-numbers',
        type: 'symbol',
        source: 'houses',
        minzoom: 16,
        layout: {
          'text-field': ['get', 'number'],
          'text-font': REGULAR,
          'text-size': byZoom([
            [16, 9.5],
            [18, 13],
          ]),
          'text-padding': 1,
        },
        paint: {'text-color': colours.text},
      },
      placeName(
        'park-names',
        'park-name',
        colours.greenText,
        [
          [14, 10.5],
          [17, 14],
        ],
        {minzoom: 13.5},
      ),
      placeName(
        'water-names',
        'water-name',
        colours.waterText,
        [
          [14, 10.5],
          [17, 14],
        ],
        {minzoom: 14},
      ),
      {
        id: 'river-name',
        type: 'symbol',
        source: 'town',
        minzoom: 12,
        filter: hasKind('river'),
        layout: {
          'symbol-placement': 'line',
          'symbol-spacing': 420,
          'text-field': ['get', 'name'],
          'text-font': REGULAR,
          'text-size': byZoom([
            [12, 10.5],
            [17, 17],
          ]),
          'text-letter-spacing': 0.12,
        },
        paint: {'text-color': colours.waterText},
      },
      placeName(
        'districts',
        'district',
        colours.text,
        [
          [12, 11],
          [14, 14],
        ],
        {minzoom: 11.5, maxzoom: 13.8},
      ),
      {
        ...placeName(
          'city',
          'city',
          colours.streetText,
          [
            [8, 12],
            [11.5, 17],
          ],
          {maxzoom: 11.5},
        ),
        layout: {
          'text-field': ['get', 'name'],
          'text-font': BOLD,
          'text-size': byZoom([
            [8, 12],
            [11.5, 17],
          ]),
        },
      },
    ],
  };
};
