import type {MapMarker, MapMarkerProps} from '@lmco/core-device';
import type {ComponentType} from 'react';
import {memo} from 'react';
import {EDGisMarker} from '../enums';
import {Mark} from './marks';

type RowProps = {
  readonly Marker: ComponentType<MapMarkerProps>;
  readonly marker: MapMarker;
  readonly onPress?: (id: string) => void;
};

const DataMarker = memo(({Marker, marker, onPress}: RowProps) => (
  <Marker
    lat={marker.lat}
    lon={marker.lon}
    anchorY={0.5}
    style={{zIndex: marker.type === EDGisMarker.MARKER ? 0 : 1}}
  >
    {redraw => <Mark {...marker} onPress={onPress && (() => onPress(marker.id))} onChange={redraw} />}
  </Marker>
));

type Props = Pick<RowProps, 'Marker' | 'onPress'> & {readonly markers: readonly MapMarker[]};

export const DataMarkers = ({Marker, markers, onPress}: Props) =>
  markers.map(marker => <DataMarker key={marker.id} Marker={Marker} marker={marker} onPress={onPress} />);
