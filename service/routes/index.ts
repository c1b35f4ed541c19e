import type {Routes} from '../context';
import {analyticsRoutes} from './analytics';
import {bugReportRoutes} from './bug-reports';
import {configurationRoutes} from './configuration';
import {connectivityRoutes} from './connectivity';
import {deeplinkRoutes} from './deeplinks';
import {deviceRoutes} from './device';
import {flagRoutes} from './flags';
import {olvaIdRoutes} from './olva-id';
import {olvaIdPages} from './olva-id-pages';
import {profileRoutes} from './profile';
import {sessionRoutes} from './session';
import {siteRoutes} from './site';

/** A feature family adds its file here, and nothing else. */
export const routes: readonly Routes[] = [
  analyticsRoutes,
  bugReportRoutes,
  configurationRoutes,
  connectivityRoutes,
  deeplinkRoutes,
  deviceRoutes,
  flagRoutes,
  olvaIdPages,
  olvaIdRoutes,
  profileRoutes,
  sessionRoutes,
  siteRoutes,
];
