import {createStyleSheet, makeTransparentColor, useStyles} from '@lmco/dsgn-sstm';
import {motion} from '@lmco/dsgn-sstm/views';
import {useSmoothPosition} from '@lmco/smodule-delivery-map/views';
import type {Claim, ClaimRoutePoint} from '@lmco/utils-claims';
import type {MapMarker, MapPaddings, MapPoint} from '@lmco/utils-map';
import {DGisService, EDGisMarker} from '@lmco/utils-map';
import {MapView} from '@lmco/utils-map/views';
import {memo, useEffect, useMemo, useRef} from 'react';
import {View} from 'react-native';

type Props = {
  readonly id: string;
  readonly claim: Claim | undefined;
  readonly sender: ClaimRoutePoint | undefined;
  readonly receiver: ClaimRoutePoint | undefined;
  readonly isSearching: boolean;
  readonly paddings: MapPaddings;
};

const NEAREST = 16;
/** Map zoom that shows a few streets around the sender. */
const SEARCH_SCALE = 14;

const createMarkers = (point: ClaimRoutePoint | undefined, type: EDGisMarker): readonly MapMarker[] => {
  const place = point?.address?.coordinates;
  return place ? [{id: type, type, lat: place.lat, lon: place.lon}] : [];
};

const {PulsingView} = motion;

/** Pulsing circle in the middle of the map, shown while the server searches for a courier. */
export const MapHeartbeat = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.centre}>
      <PulsingView style={styles.wide}>
        <View style={styles.near} />
      </PulsingView>
    </View>
  );
};

/** Map with the sender, the receiver and the courier. */
export const ClaimMap = memo(({id, claim, sender, receiver, isSearching, paddings}: Props) => {
  const way = claim?.performerWay ?? undefined;
  const courier = way?.ahead[0];
  const courierPosition = useSmoothPosition(courier?.lat, courier?.lon);
  const endMarkers = useMemo(
    () => [...createMarkers(sender, EDGisMarker.PARCEL), ...createMarkers(receiver, EDGisMarker.HOME)],
    [sender, receiver],
  );
  const markers = useMemo(
    () =>
      courierPosition
        ? [...endMarkers, {id: EDGisMarker.COURIER, type: EDGisMarker.COURIER, ...courierPosition}]
        : endMarkers,
    [endMarkers, courierPosition],
  );
  const start = endMarkers[0];
  // The map keeps these points visible until the customer moves it.
  const isMovedByCustomer = useRef(false);
  const visiblePoints = useRef<readonly MapPoint[]>([]);
  visiblePoints.current = way ? [...way.passed, ...way.ahead, ...endMarkers] : endMarkers;
  const place = `${start?.lat} ${start?.lon} ${isSearching} ${claim?.status}`;
  useEffect(() => {
    if (isMovedByCustomer.current || place === '' || !start) return;
    if (isSearching) DGisService.shared.moveToPoint(id, start, {scale: SEARCH_SCALE});
    else DGisService.shared.moveToPoints(id, visiblePoints.current, {}, NEAREST);
  }, [id, isSearching, place, start]);
  if (!start) return null;
  return (
    <MapView
      id={id}
      testID="ClaimMap"
      point={start}
      scale={SEARCH_SCALE}
      paddings={paddings}
      markers={markers}
      way={way}
      onCameraPositionChanged={({isUser}) => {
        if (isUser) isMovedByCustomer.current = true;
      }}
    />
  );
});

const OUTER_CIRCLE_SIZE = 160;
const INNER_CIRCLE_SIZE = 88;

const stylesheet = createStyleSheet(({colors, components}) => {
  const lime = colors.surface.surfaceAccentBlue;
  return {
    centre: {...components.aic, flex: 1, justifyContent: 'center', pointerEvents: 'none'},
    wide: {
      ...components.aic,
      justifyContent: 'center',
      width: OUTER_CIRCLE_SIZE,
      height: OUTER_CIRCLE_SIZE,
      borderRadius: OUTER_CIRCLE_SIZE / 2,
      backgroundColor: makeTransparentColor(lime, 0.12),
    },
    near: {
      width: INNER_CIRCLE_SIZE,
      height: INNER_CIRCLE_SIZE,
      borderRadius: INNER_CIRCLE_SIZE / 2,
      backgroundColor: makeTransparentColor(lime, 0.2),
    },
  };
});
