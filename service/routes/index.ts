import type {Routes} from '../context';
import {configurationRoutes} from './configuration';
import {connectivityRoutes} from './connectivity';
import {deeplinkRoutes} from './deeplinks';
import {deviceRoutes} from './device';
import {flagRoutes} from './flags';
import {sessionRoutes} from './session';

/** A feature family adds its file here, and nothing else. */
export const routes: readonly Routes[] = [
  configurationRoutes,
  connectivityRoutes,
  deeplinkRoutes,
  deviceRoutes,
  flagRoutes,
  sessionRoutes,
];
