import type {Routes} from '../context';
import {analyticsRoutes} from './analytics';
import {configurationRoutes} from './configuration';
import {connectivityRoutes} from './connectivity';
import {deeplinkRoutes} from './deeplinks';
import {deviceRoutes} from './device';
import {flagRoutes} from './flags';
import {profileRoutes} from './profile';
import {sessionRoutes} from './session';

/** A feature family adds its file here, and nothing else. */
export const routes: readonly Routes[] = [
  analyticsRoutes,
  configurationRoutes,
  connectivityRoutes,
  deeplinkRoutes,
  deviceRoutes,
  flagRoutes,
  profileRoutes,
  sessionRoutes,
];
