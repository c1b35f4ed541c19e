import type {MapMarkerProps, MapViewProps} from '@lmco/core-device';
import type {ComponentType} from 'react';

/** Wraps a platform's map library. The ref is set as soon as the map can be moved. */
export type Canvas = {
  readonly MapCanvas: ComponentType<MapViewProps>;
  readonly CanvasMarker: ComponentType<MapMarkerProps>;
};
