import type {Point} from '@lmco/core-utils';
import type {MapCamera, MapPaddings} from '@lmco/utils-map';
import {DGisService} from '@lmco/utils-map';
import {MapView} from '@lmco/utils-map/views';
import type {ReactNode} from 'react';
import {useEffect, useMemo} from 'react';

/** Two houses of one street lie no farther apart than the fingers need. */
export const MAP_SCALE = 14;
/** Points that change together move the map once. */
const PAUSE_MS = 32;

type Props = {
  readonly id: string;
  readonly from?: Point | null | undefined;
  readonly to?: Point | null | undefined;
  readonly way?: readonly Point[] | undefined;
  readonly paddings?: MapPaddings;
  readonly onMapPositionChanged?: (camera: MapCamera) => void;
  readonly children?: ReactNode;
};

/** Keeps the points that are set in view. */
export const ParcelMap = ({id, from, to, way, paddings, onMapPositionChanged, children}: Props) => {
  // The streets begin and end in front of the houses.
  const whole = useMemo(() => (from && to && way?.length ? [from, ...way, to] : undefined), [from, to, way]);
  useEffect(() => {
    const points = [from, to].filter(point => point != null);
    if (points.length === 0) return undefined;
    const timer = setTimeout(
      () => DGisService.shared.moveToPoints(id, whole ?? points, {}, MAP_SCALE),
      PAUSE_MS,
    );
    return () => clearTimeout(timer);
  }, [id, from, to, whole]);
  const drawn = useMemo(() => whole && {passed: [], ahead: whole}, [whole]);
  return (
    <MapView
      id={id}
      testID="ParcelMap"
      point={from ?? to ?? undefined}
      scale={MAP_SCALE}
      paddings={paddings}
      way={drawn}
      onCameraPositionChanged={onMapPositionChanged}
    >
      {children}
    </MapView>
  );
};
