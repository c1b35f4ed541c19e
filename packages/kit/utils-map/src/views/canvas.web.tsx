import 'maplibre-gl/dist/maplibre-gl.css';
import {Config} from '@lmco/core-config';
import type {MapHandle, MapPaddings, MapPoint, MapViewProps, MapWay} from '@lmco/core-device';
import {noop} from '@lmco/core-utils';
import type {GeoJSONSource, LngLatLike, MapOptions, PaddingOptions} from 'maplibre-gl';
import {AttributionControl, Map as Library, Marker} from 'maplibre-gl';
import {
  createContext,
  useContext,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {createPortal} from 'react-dom';
import {Pressable} from 'react-native';
import {
  ATTRIBUTION_POSITION,
  BUILDINGS_LAYER,
  getBounds,
  MAP_PADDING,
  MOVE_DURATION,
  ROUTE_LINES,
  SCALE,
  SELECTED_BUILDING,
  toGeoRect,
  toLine,
  WAY_LAYOUT,
  WAY_PARTS,
} from '../camera';
import {canLoadLater} from '../load-errors';
import {t} from '../texts';
import {type DataMarkerProps, DataMarkers, Z_INDEX} from './data-markers';
import {UserMark} from './marks';

const MapContext = createContext<Library | null>(null);

const lngLat = ({lat, lon}: MapPoint): LngLatLike => [lon, lat];

const completePaddings = ({
  top = 0,
  right = 0,
  bottom = 0,
  left = 0,
}: MapPaddings = {}): Required<PaddingOptions> => ({
  top,
  right,
  bottom,
  left,
});

const FIRST_RETRY_MS = 2000;

/** Retries when the style or its resources fail to load, for example on a slow network. */
const retryLoading = (map: Library): (() => void) => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let pause = FIRST_RETRY_MS;
  map.on('error', ({error}) => {
    if (timer || !canLoadLater(error)) return;
    // Replace the style only when it can be loaded, so that a lost connection doesn't clear the map.
    const tryAgain = async () => {
      pause = Math.min(pause * 2, 60_000);
      const isBack = await fetch(Config.MAP_STYLE_URL).then(
        ({ok}) => ok,
        () => false,
      );
      if (timer === undefined) return;
      timer = isBack ? undefined : setTimeout(tryAgain, pause);
      if (isBack) map.setStyle(Config.MAP_STYLE_URL, {diff: false});
    };
    timer = setTimeout(tryAgain, pause);
  });
  return () => {
    clearTimeout(timer);
    timer = undefined;
  };
};

const createLibraryMap = (options: MapOptions): Library | undefined => {
  try {
    return new Library(options);
  } catch {
    // Browsers without WebGL show no map, but the screen around it still works.
    return undefined;
  }
};

const createMap = (container: HTMLElement, {point, scale, paddings}: MapViewProps): Library | undefined => {
  const map = createLibraryMap({
    container,
    style: Config.MAP_STYLE_URL,
    // Without them, the map style defines the initial position.
    ...(point ? {center: lngLat(point)} : {}),
    ...(point || scale ? {zoom: scale ?? SCALE.usual} : {}),
    minZoom: SCALE.least,
    maxZoom: SCALE.greatest,
    attributionControl: false,
    dragRotate: false,
    touchPitch: false,
    pitchWithRotate: false,
    renderWorldCopies: false,
    // Fading labels in would keep slow phones busy after the map has stopped moving.
    fadeDuration: 0,
    locale: {'Map.Title': t('map'), 'AttributionControl.ToggleAttribution': t('sources')},
  });
  if (!map) return undefined;
  map.touchZoomRotate.disableRotation();
  map.keyboard.disableRotation();
  map.addControl(new AttributionControl({compact: true}), 'top-left');
  const attribution = container.querySelector<HTMLElement>('.maplibregl-ctrl-attrib');
  const {top, left} = ATTRIBUTION_POSITION;
  if (attribution) attribution.style.margin = `${top}px 0 0 ${left}px`;
  map.setPadding(completePaddings(paddings));
  return map;
};

const nothing = () => ({type: 'FeatureCollection' as const, features: []});

/** Highlights the building at the point, once the map has moved there and loaded its buildings. */
const highlightBuilding = (map: Library, point: MapPoint): (() => void) => {
  const {source, fill, edge} = SELECTED_BUILDING;
  const mark = () => {
    const [house] = map.getLayer(BUILDINGS_LAYER)
      ? map.queryRenderedFeatures(map.project(lngLat(point)), {layers: [BUILDINGS_LAYER]})
      : [];
    if (!house) return;
    map.off('idle', mark);
    if (!map.getSource(source)) {
      map.addSource(source, {type: 'geojson', data: nothing()});
      const paint = {'fill-color': fill, 'fill-outline-color': edge};
      // Covers the building's number too, because the pin is drawn on it.
      map.addLayer({id: source, type: 'fill', source, paint});
    }
    map
      .getSource<GeoJSONSource>(source)
      ?.setData({type: 'Feature', geometry: house.geometry, properties: {}});
  };
  map.on('idle', mark);
  if (map.loaded() && !map.isMoving()) mark();
  return () => {
    map.off('idle', mark);
    if (map.style) map.getSource<GeoJSONSource>(source)?.setData(nothing());
  };
};

const updateRoute = (map: Library, way?: MapWay): void => {
  for (const part of WAY_PARTS) {
    const {id, paint} = ROUTE_LINES[part];
    const data = way ? toLine(way[part]) : nothing();
    const source = map.getSource<GeoJSONSource>(id);
    if (source) source.setData(data);
    else if (way) {
      map.addSource(id, {type: 'geojson', data});
      map.addLayer({id, type: 'line', source: id, layout: WAY_LAYOUT, paint});
    }
  }
};

/**
 * Draws the route once the style has loaded, and again each time the style is reloaded. The previous route
 * stays until then, because a route that changes every few seconds must not flicker.
 */
const keepRouteDrawn = (map: Library, way?: MapWay): (() => void) => {
  const draw = () => updateRoute(map, way);
  const isDrawn = () => WAY_PARTS.some(part => map.getSource(ROUTE_LINES[part].id));
  if (map.style && (isDrawn() || map.isStyleLoaded())) draw();
  else if (way) map.once('idle', draw);
  map.on('style.load', draw);
  return () => {
    map.off('idle', draw);
    map.off('style.load', draw);
  };
};

const makeHandle = (map: Library, user: UserLayer): MapHandle => {
  // After a rotation of the device, all points are fitted again, until the map is moved.
  let showAll: (duration: number) => void = noop;
  map.on('resize', () => showAll(0));
  map.on('movestart', ({originalEvent}) => {
    if (originalEvent) showAll = noop;
  });
  const moveToPoint: MapHandle['moveToPoint'] = (point, {scale = map.getZoom()} = {}) => {
    showAll = noop;
    const target = {center: lngLat(point), zoom: scale};
    // Long moves aren't animated, because that would load the map of everything in between.
    if (map.isStyleLoaded() && map.getBounds().contains(target.center))
      map.easeTo({...target, duration: MOVE_DURATION});
    else map.jumpTo(target);
  };
  return {
    moveToPoint,
    moveToPointWithScale: (point, scale) => moveToPoint(point, {scale}),
    moveToPoints: (points, paddings = {}, scale = SCALE.usual) => {
      const [first] = points;
      if (!first) return;
      const [west, south, east, north] = getBounds(points);
      const {top, right, bottom, left} = completePaddings(paddings);
      const padding = {
        top: top + MAP_PADDING,
        right: right + MAP_PADDING,
        bottom: bottom + MAP_PADDING,
        left: left + MAP_PADDING,
      };
      showAll = duration => map.fitBounds([west, south, east, north], {padding, maxZoom: scale, duration});
      showAll(map.isStyleLoaded() ? MOVE_DURATION : 0);
    },
    addUserLocationLayer: user.show,
    findUser: () => user.find(moveToPoint),
    moveToUser: () => user.find(moveToPoint),
    zoomIn: () => map.zoomIn({duration: MOVE_DURATION}),
    zoomOut: () => map.zoomOut({duration: MOVE_DURATION}),
  };
};

type UserLayer = {
  readonly show: () => void;
  readonly find: (onFound: (point: MapPoint) => void) => void;
};

/** Tracks the customer's position on the map, from the first request for it. */
const useUser = (): {readonly point?: MapPoint; readonly layer: UserLayer} => {
  const [isShown, setShown] = useState(false);
  const [point, setPoint] = useState<MapPoint>();
  const last = useRef<MapPoint>(undefined);
  const onFound = useRef<(point: MapPoint) => void>(undefined);
  useEffect(() => {
    if (!isShown) return noop;
    const watch = navigator.geolocation.watchPosition(({coords: {latitude: lat, longitude: lon}}) => {
      last.current = {lat, lon};
      setPoint(last.current);
      onFound.current?.(last.current);
      onFound.current = undefined;
    }, noop);
    return () => navigator.geolocation.clearWatch(watch);
  }, [isShown]);
  const [layer] = useState<UserLayer>(() => ({
    show: () => setShown(true),
    find: callback => {
      setShown(true);
      if (last.current) callback(last.current);
      else onFound.current = callback;
    },
  }));
  return {point, layer};
};

export const MapCanvas = (props: MapViewProps) => {
  const {ref, testID, paddings, chosenPoint, way, markers, onMarkerPress, children} = props;
  const container = useRef<HTMLDivElement>(null);
  const latest = useRef(props);
  latest.current = props;
  const [map, setMap] = useState<Library | null>(null);
  const user = useUser();

  useLayoutEffect(() => {
    if (!container.current) return noop;
    const created = createMap(container.current, latest.current);
    if (!created) return noop;
    const stopLoading = retryLoading(created);
    const makeCameraReporter = (finished: boolean) => (event: {readonly originalEvent?: unknown}) => {
      const {lat, lng: lon} = created.getCenter();
      const {_sw: sw, _ne: ne} = created.getBounds();
      latest.current.onCameraPositionChanged?.({
        finished,
        isUser: !!event.originalEvent,
        point: {lat, lon},
        scale: created.getZoom(),
        geoRect: toGeoRect([sw.lng, sw.lat, ne.lng, ne.lat]),
      });
    };
    created.on('movestart', makeCameraReporter(false));
    created.on('moveend', makeCameraReporter(true));
    created.on('click', ({lngLat: {lat, lng: lon}}) => latest.current.onPress?.({lat, lon}));
    setMap(created);
    return () => {
      stopLoading();
      created.remove();
    };
  }, []);

  const {top = 0, right = 0, bottom = 0, left = 0} = paddings ?? {};
  useEffect(() => {
    map?.setPadding({top, right, bottom, left});
  }, [map, top, right, bottom, left]);

  const {lat, lon} = chosenPoint ?? {};
  useEffect(
    () => (map && lat !== undefined && lon !== undefined ? highlightBuilding(map, {lat, lon}) : noop),
    [map, lat, lon],
  );

  useEffect(() => (map ? keepRouteDrawn(map, way) : noop), [map, way]);

  useImperativeHandle(ref, () => (map ? makeHandle(map, user.layer) : (null as never)), [map, user.layer]);

  return (
    <>
      <div ref={container} data-testid={testID} style={{position: 'absolute', inset: 0}} />
      <MapContext value={map}>
        {markers && <DataMarkers Marker={CanvasMarker} markers={markers} onPress={onMarkerPress} />}
        {user.point && (
          <CanvasMarker {...user.point} anchorY={0.5}>
            <UserMark />
          </CanvasMarker>
        )}
        {children}
      </MapContext>
    </>
  );
};

/** Ignores the argument of `children`: browsers redraw changed markers by themselves. */
export const CanvasMarker = (props: DataMarkerProps) => {
  const {lat, lon, anchorX = 0.5, anchorY = 1, onPress, zIndex = Z_INDEX.custom, children} = props;
  const map = useContext(MapContext);
  const [element] = useState(() => document.createElement('div'));
  const [marker, setMarker] = useState<Marker>();

  useLayoutEffect(() => {
    if (!map) return noop;
    const added = new Marker({element, anchor: 'top-left'}).setLngLat([0, 0]).addTo(map);
    // Otherwise screen readers would announce a "Map marker" around the marker's own label.
    for (const name of ['aria-label', 'role', 'tabindex']) element.removeAttribute(name);
    setMarker(added);
    return () => {
      added.remove();
    };
  }, [map, element]);

  useLayoutEffect(() => {
    marker?.setLngLat([lon, lat]);
  }, [marker, lat, lon]);

  useLayoutEffect(() => {
    element.style.zIndex = String(zIndex);
  }, [element, zIndex]);

  const content = typeof children === 'function' ? children(noop) : children;
  return createPortal(
    <div style={{transform: `translate(${-anchorX * 100}%, ${-anchorY * 100}%)`, width: 'max-content'}}>
      {onPress ? <Pressable onPress={() => onPress({lat, lon})}>{content}</Pressable> : content}
    </div>,
    element,
  );
};
