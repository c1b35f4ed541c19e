import type {MapMarkerProps} from '@lmco/core-device';
import {getDGisMarkerViewComponent} from '../native-views';

/** A view of one's own at a point, as a child of `MapView`. */
export const MarkerView = (props: MapMarkerProps) => {
  const Component = getDGisMarkerViewComponent()?.component;
  return Component ? <Component {...props} /> : null;
};
