import type {Env, ModuleHandle, Spawned} from '@lmco/core-runtime';
import {getSupervisor} from '@lmco/core-runtime';
import {instanceModuleId, moduleId} from './ids';
import type {Msg} from './messages';
import type {State} from './state';

export type StartupFlags = {
  /** Whether the shared services are on their way: until then nobody knows where the app opens. */
  readonly areServicesComing: () => boolean;
  /** Whether the shared services came up, without which no screen but the error screen works. */
  readonly areServicesUp: () => boolean;
};

export type StartupEnv = Env<StartupFlags>;

export const spawnStartupModule = (flags: StartupFlags): Spawned<State, Msg> =>
  getSupervisor().spawn(moduleId, flags) as Spawned<State, Msg>;

export const getStartupModule = (): ModuleHandle<State, Msg> | undefined =>
  getSupervisor().getModule<State, Msg>(instanceModuleId);

let wasMapScreenShown = false;

/** Whether the customer entered an address on the map during this start-up: it doesn't count as loading time. */
export const isMapScreenShow = (): boolean => wasMapScreenShown;
export const setMapScreenShown = (isShown: boolean): void => {
  wasMapScreenShown = isShown;
};
