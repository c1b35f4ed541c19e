import type {Env} from '@lmco/core-runtime';
import {startup} from './ids';

export type StartupFlags = {
  /** Whether the shared services are still starting. Until then, it isn't known where the app opens. */
  readonly areServicesStarting: () => boolean;
  /** Whether the shared services have started. Without them, only the error screen works. */
  readonly areServicesUp: () => boolean;
  /** Whether customers see the website for now, because the app itself can't serve them. */
  readonly isWebsiteShown: () => boolean;
};

export type StartupEnv = Env<StartupFlags>;

export const spawnStartupModule = startup.spawn;

export const getStartupModule = startup.find;

let wasMapScreenShown = false;

/**
 * Whether the customer entered an address on the map during this startup. That time doesn't count as loading
 * time.
 */
export const isMapScreenShow = (): boolean => wasMapScreenShown;
export const setMapScreenShown = (isShown: boolean): void => {
  wasMapScreenShown = isShown;
};
