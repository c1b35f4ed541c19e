import {regNativePackages} from '@lmco/core-device';
import {isMapBuiltIn} from './built-in';
import {LateMap, LateMarker} from './views/late-map';

if (isMapBuiltIn())
  regNativePackages({
    dGisComponent: {version: '1.0.0', component: LateMap},
    dGisMarkerViewComponent: {version: '1.0.0', component: LateMarker},
  });
