import type {MapCamera, MapPaddings, MapPoint} from '@lmco/utils-map';
import {DGisService} from '@lmco/utils-map';
import {MapView} from '@lmco/utils-map/views';
import {useCallback, useEffect, useRef} from 'react';
import {StopPin} from './stop-pin';
import type {MapSubject} from './use-delivery-map-markers';
import {useDeliveryMapMarkers} from './use-delivery-map-markers';

type Props = MapSubject & {
  /** Space at the edges of the map that is covered. Pass the same object in each render. */
  readonly paddings?: MapPaddings;
  /** Called when the customer moves the map for the first time. Pass the same function in each render. */
  readonly onFirstMove?: (() => void) | undefined;
  /** Also shows the other stops of the courier. */
  readonly hasStops?: boolean;
};

/** The closest zoom level. The streets around must stay recognisable, however short the route has become. */
const NEAREST = 16;

const getPlace = (points: readonly MapPoint[]): MapPoint | undefined => points.at(-1);

/** The courier between the store and the door. The map fills its container. */
export const DGisDeliveryMap = ({paddings, onFirstMove, hasStops = false, ...subject}: Props) => {
  const id = `delivery-map ${subject.shipmentNumber}`;
  const {markers, way, stops} = useDeliveryMapMarkers(subject);
  const isMovedByCustomer = useRef(false);
  const latest = useRef(markers);
  latest.current = markers;

  // The whole route stays visible until the customer moves the map. After that, the app no longer moves it.
  useEffect(() => {
    const points = way ? [...way.passed, ...way.ahead] : latest.current;
    if (!isMovedByCustomer.current) DGisService.shared.moveToPoints(id, points, {}, NEAREST);
  }, [id, way]);
  const handleMove = useCallback(
    ({isUser}: MapCamera) => {
      if (!isUser || isMovedByCustomer.current) return;
      isMovedByCustomer.current = true;
      onFirstMove?.();
    },
    [onFirstMove],
  );

  return (
    <MapView
      id={id}
      testID="DeliveryMap"
      point={getPlace(markers)}
      paddings={paddings}
      markers={markers}
      way={way}
      onCameraPositionChanged={handleMove}
    >
      {hasStops ? stops.map(stop => <StopPin key={`${stop.lat} ${stop.lon}`} {...stop} />) : null}
    </MapView>
  );
};
