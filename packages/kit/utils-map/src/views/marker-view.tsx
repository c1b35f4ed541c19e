import type {MapMarkerProps} from '@lmco/core-device';
import {getDGisMarkerViewComponent} from '../native-views';

/** A custom component at a point of the map. Must be a child of `MapView`. */
export const MarkerView = (props: MapMarkerProps) => {
  const Component = getDGisMarkerViewComponent()?.component;
  return Component ? <Component {...props} /> : null;
};
