import type {MapMarker, MapPoint} from '@lmco/utils-map';
import {EDGisMarker} from '@lmco/utils-map';
import type {CourierLocation, ShipmentPoint} from './server';
import {PASSED_STATUS, TURN_KIND} from './server';
import type {MapStateType} from './state';
import {EDGisDeliveryMapState} from './state';

/** The marker of the courier keeps this ID, whatever it looks like. */
export const COURIER_ID = 'courier';

const MARKER_KINDS: ReadonlySet<unknown> = new Set(Object.values(EDGisMarker));

export const createMarker = (kind: EDGisMarker, {lat, lon}: MapPoint): MapMarker => ({
  id: kind,
  type: kind,
  lat,
  lon,
});

type MaybePoint = {readonly lat?: number | undefined; readonly lon?: number | undefined};

const isPoint = (place: MaybePoint | null | undefined): place is MapPoint =>
  typeof place?.lat === 'number' && typeof place.lon === 'number';

/** Returns `undefined` for a point that is only a turn of the route. */
export const mapShipmentPointToMarker = ({kind, name, location}: ShipmentPoint): MapMarker | undefined => {
  if (!isPoint(location) || kind === TURN_KIND) return undefined;
  const type = MARKER_KINDS.has(kind) ? (kind as EDGisMarker) : EDGisMarker.MARKER;
  return {
    ...createMarker(type, location),
    id: `${type} ${location.lat} ${location.lon}`,
    title: name ?? undefined,
  };
};

type Located = {
  readonly type: MapStateType;
  readonly data: {readonly courierLocation: CourierLocation; readonly prevType?: MapStateType | undefined};
};

type ShipmentView = {readonly isRestaurant: boolean; readonly shipmentState?: string | null | undefined};

/** Returns what the map shows: both ends of the route, and the courier if the position is known. */
export const selectScreenData = (
  {type, data: {courierLocation, prevType}}: Located,
  {isRestaurant, shipmentState}: ShipmentView,
  shipmentPoints: readonly ShipmentPoint[] | undefined,
) => {
  const {shipment, points, courierDirection} = courierLocation;
  const isLoading = type === EDGisDeliveryMapState.Loading;
  const isRetrying = isLoading && prevType === EDGisDeliveryMapState.Error;
  const isUncertain = type === EDGisDeliveryMapState.Error || isRetrying;
  const active = isRestaurant ? EDGisMarker.COURIER_RTE : EDGisMarker.COURIER;
  const inactive = isRestaurant ? EDGisMarker.COURIER_INACTIVE_RTE : EDGisMarker.COURIER_INACTIVE;
  const ends = (shipmentPoints ?? []).flatMap(point => mapShipmentPointToMarker(point) ?? []);
  return {
    points,
    courierDirection,
    hasCourierLocation: Boolean(shipmentPoints?.length && shipmentState && shipment?.lat && shipment.lon),
    isLoading,
    markers: isPoint(shipment)
      ? // The marker keeps its ID when the position becomes uncertain, so it only fades.
        [...ends, {...createMarker(isUncertain ? inactive : active, shipment), id: COURIER_ID}]
      : ends,
  };
};

export type Stop = MapPoint & {
  /** Short enough for a pin, such as "1". */
  readonly name: string;
  readonly isPassed: boolean;
  /** The courier is heading for this stop. */
  readonly isNext: boolean;
};

/** Returns the stops before the customer, because the courier delivers other orders on the same route. */
export const getStops = ({points = []}: CourierLocation): readonly Stop[] => {
  const stops = points.flatMap(({kind, name, status, location}) =>
    kind && kind !== TURN_KIND && !MARKER_KINDS.has(kind) && isPoint(location)
      ? {lat: location.lat, lon: location.lon, name: name ?? '', isPassed: status === PASSED_STATUS}
      : [],
  );
  const next = stops.find(({isPassed}) => !isPassed);
  return stops.map(stop => ({...stop, isNext: stop === next}));
};

/** Returns the route behind the courier and the route ahead. They meet at the position of the courier. */
export const getRouteParts = ({shipment, points = []}: CourierLocation) => {
  if (!isPoint(shipment)) return undefined;
  const courierPosition = {lat: shipment.lat, lon: shipment.lon};
  const along = (isPassed: boolean): readonly MapPoint[] =>
    points.flatMap(({status, location}) =>
      (status === PASSED_STATUS) === isPassed && isPoint(location)
        ? {lat: location.lat, lon: location.lon}
        : [],
    );
  return {passed: [...along(true), courierPosition], ahead: [courierPosition, ...along(false)]};
};
