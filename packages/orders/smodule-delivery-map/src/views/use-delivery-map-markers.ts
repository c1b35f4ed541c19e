import {useModel} from '@lmco/core-models/views';
import {coreModule} from '@lmco/smodule-core-module';
import type {MapMarker} from '@lmco/utils-map';
import {EDGisMarker} from '@lmco/utils-map';
import {useMemo} from 'react';
import {processColor} from 'react-native';
import {COURIER_ID, getRouteParts, getStops, selectScreenData} from '../markers';
import {createDGisDeliveryMapModule} from '../module';
import type {MapParams} from '../repository';
import type {ShipmentPoint} from '../server';
import {t} from '../texts';
import {useSmoothPosition} from './use-smooth-position';

let factory: ReturnType<typeof createDGisDeliveryMapModule>['Models']['DGisDeliveryMap'] | undefined;

const createModel = (params: MapParams) => {
  factory ??= createDGisDeliveryMapModule({coreModule}).Models.DGisDeliveryMap;
  return factory(params);
};

export type MapSubject = MapParams & {
  readonly isRestaurant: boolean;
  /** Both ends of the route. */
  readonly markers: readonly ShipmentPoint[] | undefined;
  /** The logo of the store and its background colour. */
  readonly emblem?: {readonly uri: string; readonly color: string} | undefined;
};

const nameMarker = (marker: MapMarker, emblem: MapSubject['emblem']): MapMarker => {
  if (marker.type === EDGisMarker.HOME) return {...marker, title: t('home')};
  if (marker.type !== EDGisMarker.STORE || !emblem) return marker;
  const color = processColor(emblem.color);
  return {
    ...marker,
    icon: emblem.uri,
    ...(typeof color === 'number' && {iconBackground: color}),
  };
};

/** Follows the courier while the view is mounted. */
export const useDeliveryMapMarkers = ({
  shipmentNumber,
  shipmentState,
  isNeedFetchCourierData,
  isRestaurant,
  markers: points,
  emblem,
}: MapSubject) => {
  const {state} = useModel(
    () => createModel({shipmentNumber, shipmentState, isNeedFetchCourierData}),
    [shipmentNumber, shipmentState, isNeedFetchCourierData],
  );
  const {type, data: courierLocation, prevType} = state;
  // Unchanged while the next position is being loaded.
  const way = useMemo(() => getRouteParts(courierLocation), [courierLocation]);
  const stops = useMemo(() => getStops(courierLocation), [courierLocation]);
  const shown = useMemo(() => {
    const located = {type, data: {courierLocation, prevType}};
    const data = selectScreenData(located, {isRestaurant, shipmentState}, points);
    return {
      ...data,
      markers: data.markers.map(marker => nameMarker(marker, emblem)),
    };
  }, [type, courierLocation, prevType, isRestaurant, shipmentState, points, emblem]);
  const courierPosition = useSmoothPosition(courierLocation.shipment?.lat, courierLocation.shipment?.lon);
  const markers = useMemo(
    () =>
      shown.markers.map(marker =>
        marker.id === COURIER_ID && courierPosition ? {...marker, ...courierPosition} : marker,
      ),
    [shown, courierPosition],
  );
  return {...shown, markers, way, stops};
};
