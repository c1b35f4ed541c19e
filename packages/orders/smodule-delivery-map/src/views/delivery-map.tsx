import type {MapCamera, MapPaddings, MapPoint} from '@lmco/utils-map';
import {DGisService} from '@lmco/utils-map';
import {MapView} from '@lmco/utils-map/views';
import {useCallback, useEffect, useRef} from 'react';
import {StopPin} from './stop-pin';
import type {MapSubject} from './use-delivery-map-markers';
import {useDeliveryMapMarkers} from './use-delivery-map-markers';

type Props = MapSubject & {
  /** What lies over the map's edges. Keep the record the same between draws. */
  readonly paddings?: MapPaddings;
  /** The customer moves the map for the first time. Keep it the same function. */
  readonly onTouched?: (() => void) | undefined;
  /** Also where else the courier rings. */
  readonly hasStops?: boolean;
};

/** No nearer, however short the way has become: the streets around should be known again. */
const NEAREST = 16;

const getPlace = (points: readonly MapPoint[]): MapPoint | undefined => points.at(-1);

/** The courier on the way from the shop to the door. It fills its container. */
export const DGisDeliveryMap = ({paddings, onTouched, hasStops = false, ...subject}: Props) => {
  const id = `delivery-map ${subject.shipmentNumber}`;
  const {markers, way, stops} = useDeliveryMapMarkers(subject);
  const isLeftToCustomer = useRef(false);
  const latest = useRef(markers);
  latest.current = markers;

  // All of the way stays in view, until the customer moves the map: from then on it is theirs.
  useEffect(() => {
    const points = way ? [...way.passed, ...way.ahead] : latest.current;
    if (!isLeftToCustomer.current) DGisService.shared.moveToPoints(id, points, {}, NEAREST);
  }, [id, way]);
  const noteMove = useCallback(
    ({isUser}: MapCamera) => {
      if (!isUser || isLeftToCustomer.current) return;
      isLeftToCustomer.current = true;
      onTouched?.();
    },
    [onTouched],
  );

  return (
    <MapView
      id={id}
      testID="DeliveryMap"
      point={getPlace(markers)}
      paddings={paddings}
      markers={markers}
      way={way}
      onCameraPositionChanged={noteMove}
    >
      {hasStops ? stops.map(stop => <StopPin key={`${stop.lat} ${stop.lon}`} {...stop} />) : null}
    </MapView>
  );
};
