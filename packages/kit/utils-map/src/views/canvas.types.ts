import type {MapMarkerProps, MapViewProps} from '@lmco/core-device';
import type {ComponentType} from 'react';

/** What a platform's map library is wrapped into. It gives its handle as soon as it can be moved. */
export type Canvas = {
  readonly MapCanvas: ComponentType<MapViewProps>;
  readonly CanvasMarker: ComponentType<MapMarkerProps>;
};
