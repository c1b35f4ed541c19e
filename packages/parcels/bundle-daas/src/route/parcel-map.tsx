import type {Point} from '@lmco/core-utils';
import type {MapCamera, MapPaddings} from '@lmco/utils-map';
import {DGisService} from '@lmco/utils-map';
import {MapView} from '@lmco/utils-map/views';
import type {ReactNode} from 'react';
import {useEffect, useMemo, useRef} from 'react';

/** The initial zoom, and the maximum one if both points are close to each other. */
export const MAP_SCALE = 14;
/** If both points change at the same time, the map moves only once. */
const MOVE_DEBOUNCE_MS = 32;

type Props = {
  readonly id: string;
  readonly from?: Point | null | undefined;
  readonly to?: Point | null | undefined;
  readonly way?: readonly Point[] | undefined;
  readonly paddings?: MapPaddings;
  readonly onMapPositionChanged?: (camera: MapCamera) => void;
  readonly children?: ReactNode;
};

/** Map that keeps the chosen points visible until the customer moves it. */
export const ParcelMap = ({id, from, to, way, paddings, onMapPositionChanged, children}: Props) => {
  // The route along the streets ends in front of the houses, so the points themselves are added.
  const whole = useMemo(() => (from && to && way?.length ? [from, ...way, to] : undefined), [from, to, way]);
  const isMovedByCustomer = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new address shows the whole route again
  useEffect(() => {
    isMovedByCustomer.current = false;
  }, [from, to]);
  useEffect(() => {
    const points = [from, to].filter(point => point != null);
    if (points.length === 0 || isMovedByCustomer.current) return undefined;
    const timer = setTimeout(
      () => DGisService.shared.moveToPoints(id, whole ?? points, {}, MAP_SCALE),
      MOVE_DEBOUNCE_MS,
    );
    return () => clearTimeout(timer);
  }, [id, from, to, whole]);
  const mapRoute = useMemo(() => whole && {passed: [], ahead: whole}, [whole]);
  return (
    <MapView
      id={id}
      testID="ParcelMap"
      point={from ?? to ?? undefined}
      scale={MAP_SCALE}
      paddings={paddings}
      way={mapRoute}
      onCameraPositionChanged={camera => {
        if (camera.isUser) isMovedByCustomer.current = true;
        onMapPositionChanged?.(camera);
      }}
    >
      {children}
    </MapView>
  );
};
