export type {
  MapCamera,
  MapMarker,
  MapPaddings,
  MapPoint,
} from '@lmco/core-device';
export {EDGisEventSource, EDGisMarker, EDGisNativeMethods} from './src/enums';
export {loadCanvas as preloadMap} from './src/load-canvas';
export {getDGisComponent, getDGisMarkerViewComponent} from './src/native-views';
export {DGisService} from './src/service';
