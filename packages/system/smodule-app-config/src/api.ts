import type {Env} from '@lmco/core-runtime';
import {singleModule, untrack} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {Configuration, RemoteConfig} from './server';
import type {State} from './state';
import {isReady} from './state';

export const appConfig = singleModule<Msg, State>('smodule-app-config', 'smodule');
export const instanceModuleId = appConfig.id;
export const moduleId = appConfig.moduleId;

export const spawnAppConfigModule = appConfig.spawn;

export const getAppConfigModule = appConfig.find;

export const getAppConfig = (state: State | undefined): Configuration | undefined =>
  state && isReady(state) ? state.data : undefined;

/** For features that run only after the startup has loaded the configuration. Throws if there is none. */
export const getAppConfigFromEnv = (env: Pick<Env, 'state'>): RemoteConfig => {
  const ready = getAppConfig(appConfig.read(env));
  if (!ready) throw new Error('App config not found');
  return ready.config;
};

/** Returns the current configuration. Can be called from anywhere. */
export const getFullConfig = (): RemoteConfig | undefined => {
  const handle = getAppConfigModule();
  return handle && getAppConfig(untrack(handle.state))?.config;
};

export const getIsAppConfigAvailable = (state: State | undefined): boolean =>
  getAppConfig(state)?.config !== undefined;
