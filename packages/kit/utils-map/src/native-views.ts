import './built-in-map';
import {
  type MapMarkerProps,
  type MapViewProps,
  NativePackagesPlatform,
  type NativeView,
} from '@lmco/core-device';

export const getDGisComponent = (): NativeView<MapViewProps> | undefined =>
  NativePackagesPlatform.dGisComponent;

export const getDGisMarkerViewComponent = (): NativeView<MapMarkerProps> | undefined =>
  NativePackagesPlatform.dGisMarkerViewComponent;
