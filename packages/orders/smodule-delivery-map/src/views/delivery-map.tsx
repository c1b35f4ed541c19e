import type {MapCamera, MapPaddings, MapPoint} from '@lmco/utils-map';
import {DGisService} from '@lmco/utils-map';
import {MapView} from '@lmco/utils-map/views';
import {useCallback, useEffect, useRef} from 'react';
import type {MapSubject} from './use-delivery-map-markers';
import {useDeliveryMapMarkers} from './use-delivery-map-markers';

type Props = MapSubject & {
  /** What lies over the map's edges. Keep the record the same between draws. */
  readonly paddings?: MapPaddings;
};

/** No nearer, however short the way has become: the streets around should be known again. */
const NEAREST = 16;

const getPlace = (points: readonly MapPoint[]): MapPoint | undefined => points.at(-1);

/** The courier on the way from the shop to the door. It fills its container. */
export const DGisDeliveryMap = ({paddings, ...subject}: Props) => {
  const id = `delivery-map ${subject.shipmentNumber}`;
  const {markers, way} = useDeliveryMapMarkers(subject);
  const isLeftToCustomer = useRef(false);
  const latest = useRef(markers);
  latest.current = markers;

  // All of the way stays in view, until the customer moves the map: from then on it is theirs.
  useEffect(() => {
    const points = way ? [...way.passed, ...way.ahead] : latest.current;
    if (!isLeftToCustomer.current) DGisService.shared.moveToPoints(id, points, {}, NEAREST);
  }, [id, way]);
  const noteMove = useCallback(({isUser}: MapCamera) => {
    if (isUser) isLeftToCustomer.current = true;
  }, []);

  return (
    <MapView
      id={id}
      testID="DeliveryMap"
      point={getPlace(markers)}
      paddings={paddings}
      markers={markers}
      way={way}
      onCameraPositionChanged={noteMove}
    />
  );
};
