import {waitUntil} from '@lmco/core-runtime';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {getAppConfig, getAppConfigModule, moduleId, spawnAppConfigModule} from './api';
import {smoduleAppConfigMsgs} from './messages';
import type {Configuration} from './server';
import {isFailure, isReady} from './state';

/** Brings the configuration up; after a failure it asks the service again. */
export const makeSharedAppConfig = () => ({
  id: moduleId,
  run: async (resolve: (data: Configuration) => void, reject: (error?: Error) => void): Promise<void> => {
    const [, handle] = spawnAppConfigModule();
    if (isFailure(handle.state.get())) handle.syncDispatch(smoduleAppConfigMsgs.refresh());
    const state = await waitUntil(handle, current => isReady(current) || isFailure(current));
    const data = getAppConfig(state);
    if (data) resolve(data);
    else
      reject(isFailure(state) ? new Error("couldn't get appConfig", {cause: state.data.error}) : undefined);
  },
});

/** Applies the flag that switches the remote configuration off, once flags and configuration are there. */
export const overrideAppConfig = () => ({
  id: moduleId,
  run: (resolve: () => void): void => {
    const handle = getAppConfigModule();
    if (!handle) throw new Error('spawn for AppConfig was not called');
    const isOff = publicFeatureFlagsApi.getIsFeatureFlagEnabled(FeatureFlags.IS_APP_CONFIG_DISABLED).first;
    handle.syncDispatch(smoduleAppConfigMsgs.override(isOff));
    resolve();
  },
});
