import type {Device} from '../device';
import type {Point} from '../views/geometry';
import type {Node} from '../views/nodes';
import type {Surface} from '../views/surface';

type LngLat = readonly [lng: number, lat: number];
type Camera = {readonly center: LngLat; readonly zoom: number};
/** Where the app moves a map. Bounds are west, south, east and north. */
export type CameraStop = Partial<Camera> & {
  readonly bounds?: readonly [number, number, number, number];
  readonly duration?: number;
};

/** The width of the whole world at zoom 0, in points. */
const WORLD_WIDTH = 512;
/** Half the size of the button that shows the map's licence. */
const ATTRIBUTION_RADIUS = 11;
const MARKER = /^MLRN(MarkerView|PointAnnotation)$/;

const markersOf = (map: Node) => map.children.filter(({view}) => MARKER.test(view));

/** The tags of the markers, from the lowest to the uppermost. */
const getOrder = (map: Node) =>
  markersOf(map)
    .sort((one, other) => (one.props.zIndex ?? 0) - (other.props.zIndex ?? 0))
    .map(({tag}) => tag);

interface Selection {
  readonly tag: number;
  readonly size: string;
  /** The markers below it. */
  readonly lower: readonly number[];
}

const project = ([lng, lat]: LngLat, worldWidth: number) => ({
  x: (lng / 360) * worldWidth,
  y: (-Math.atanh(Math.sin((lat * Math.PI) / 180)) / (2 * Math.PI)) * worldWidth,
});

/** The middle of the button with the map's licence. The map draws it at a distance from its corner and the status bar. */
export const attributionOf = (map: Node, {screen: {insets}}: Device, {boxInWindow}: Surface): Point => {
  const {left, top} = boxInWindow(map);
  const {attributionPosition: margins} = map.props;
  return {
    x: Math.max(0, insets.left - left) + margins.left + ATTRIBUTION_RADIUS,
    y: Math.max(0, insets.top - top) + margins.top + ATTRIBUTION_RADIUS,
  };
};

/** The native part of maps, without streets: places the markers, and reports the area and presses on markers. */
export const createMaps = (device: Device, surface: Surface) => {
  const {isAndroid} = device;
  const {boxOf, change, findPlaced, getPlaced, offsetOf, onRender, send} = surface;
  /** What each map shows, by its tag. */
  const cameras = new Map<number, Camera>();
  /** Moves by the app that are still in progress, by the tag of the map. */
  const flights = new Map<number, NodeJS.Timeout>();

  /** The last pressed marker of each map, until another one is pressed. */
  const selections = new Map<number, Selection>();

  const sizeOf = (marker: Node) => {
    const {width, height} = boxOf(marker);
    return `${Math.round(width)} x ${Math.round(height)}`;
  };
  const select = (map: Node, marker: Node) => {
    const markers = getOrder(map);
    selections.set(map.tag, {
      tag: marker.tag,
      size: sizeOf(marker),
      lower: markers.slice(0, markers.indexOf(marker.tag)),
    });
  };

  /**
   * iPhones report a press on the map if the selected marker disappears. They also replace the marker if its size has
   * changed, or if a marker that was below it is now above it.
   */
  const checkSelection = (map: Node) => {
    const selection = selections.get(map.tag);
    if (isAndroid || !selection) return;
    const markers = getOrder(map);
    const place = markers.indexOf(selection.tag);
    const marker = markersOf(map).find(({tag}) => tag === selection.tag);
    const isAboveOthers = selection.lower.every(tag => markers.indexOf(tag) < place);
    if (marker && sizeOf(marker) === selection.size && isAboveOthers) return select(map, marker);
    selections.delete(map.tag);
    send(map, 'topPress', {lngLat: cameras.get(map.tag)!.center, point: [0, 0]});
  };

  const report = (map: Node, event: string, {center, zoom}: Camera, userInteraction: boolean) => {
    const {width, height} = boxOf(map);
    const degrees = 360 / (WORLD_WIDTH * 2 ** zoom);
    const lng = (width / 2) * degrees;
    const lat = (height / 2) * degrees * Math.cos((center[1] * Math.PI) / 180);
    const bounds = [center[0] - lng, center[1] - lat, center[0] + lng, center[1] + lat];
    send(map, event, {center, zoom, bounds, bearing: 0, pitch: 0, animated: false, userInteraction});
  };

  const update = ({tag}: Node) => {
    // The app may have changed the map since the caller found it.
    const map = findPlaced(tag)?.node;
    if (!map) return;
    const state = map.children.find(({view}) => view === 'MLRNCamera')?.props.initialViewState;
    const {width, height} = boxOf(map);
    if (!state || width === 0) return;
    const camera: Camera = cameras.get(map.tag) ?? {center: state.center, zoom: state.zoom};
    const {center, zoom} = camera;
    const worldWidth = WORLD_WIDTH * 2 ** zoom;
    const middle = project(center, worldWidth);
    for (const marker of markersOf(map)) {
      const {lngLat, offset} = marker.props;
      const {x, y} = project(lngLat, worldWidth);
      const left = width / 2 + x - middle.x + (offset?.x ?? 0);
      const top = height / 2 + y - middle.y + (offset?.y ?? 0);
      change(marker, {position: 'absolute', left, top});
    }
    checkSelection(map);
    if (cameras.has(map.tag)) return;
    cameras.set(map.tag, camera);
    report(map, 'topRegionDidChange', camera, false);
  };
  const updateAll = () => {
    for (const {node} of getPlaced().values()) if (node.view === 'MLRNMapView') update(node);
  };
  onRender(() => void setTimeout(updateAll, 0));

  /**
   * Whether a drag down refreshes the page around the map. On Android, the pull to refresh ignores that the map wants the
   * drag. It leaves it only to a list that can scroll, which respects the map.
   */
  const refreshesPage = (map: Node) => {
    const parents = findPlaced(map.tag)?.parents ?? [];
    const list = parents.find((_, index) => parents[index - 1]?.view === 'AndroidSwipeRefreshLayout');
    if (!list || offsetOf(list).y > 0) return false;
    const canScroll = boxOf(list.children[0]!).height > boxOf(list).height;
    return !list.props.nestedScrollEnabled || !canScroll;
  };

  return {
    hasLoaded: ({tag}: Node): boolean => cameras.has(tag),
    /** The app moves the map. */
    fly: (map: Node, {center, zoom, bounds, duration = 0}: CameraStop) => {
      clearTimeout(flights.get(map.tag));
      const land = () => {
        const camera = cameras.get(map.tag);
        if (!camera) return;
        const [west, south, east, north] = bounds ?? [];
        const middle =
          west === undefined ? undefined : ([(west + east!) / 2, (south! + north!) / 2] as const);
        const moved: Camera = {center: center ?? middle ?? camera.center, zoom: zoom ?? camera.zoom};
        cameras.set(map.tag, moved);
        report(map, 'topRegionIsChanging', moved, false);
        report(map, 'topRegionDidChange', moved, false);
        update(map);
      };
      flights.set(map.tag, setTimeout(land, duration));
    },
    /** The marker that contains the view. */
    findMarker: ({tag}: Node) => findPlaced(tag)?.parents.find(({view}) => MARKER.test(view)),
    /** Unless the app stops the event, React passes it on to the map. */
    press: (marker: Node) => {
      const {id, lngLat} = marker.props;
      const map = findPlaced(marker.tag)?.parent?.node;
      if (map) select(map, marker);
      send(marker, 'topPress', {id, lngLat, point: [0, 0]});
    },
    /** A finger touches the map and moves it to the north, by a part of a degree. */
    touch: (map: Node, degrees: number) => {
      const camera = cameras.get(map.tag);
      if (!camera) throw new Error('The map has not loaded');
      if (degrees > 0 && refreshesPage(map))
        throw new Error('The drag refreshes the page instead of moving the map');
      const {center, zoom} = camera;
      if (degrees > 0) clearTimeout(flights.get(map.tag));
      // Android sends this event for each touch.
      if (isAndroid || degrees > 0) report(map, 'topRegionWillChange', camera, true);
      if (degrees === 0) {
        selections.delete(map.tag);
        return send(map, 'topPress', {lngLat: center, point: [0, 0]});
      }
      const moved: Camera = {center: [center[0], center[1] + degrees], zoom};
      cameras.set(map.tag, moved);
      report(map, 'topRegionIsChanging', moved, true);
      report(map, 'topRegionDidChange', moved, true);
      update(map);
    },
  };
};

export type Maps = ReturnType<typeof createMaps>;
