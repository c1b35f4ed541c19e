import {waitUntil} from '@lmco/core-runtime';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {getAppConfig, getAppConfigModule, moduleId, spawnAppConfigModule} from './api';
import {smoduleAppConfigMsgs} from './messages';
import type {Configuration} from './server';
import {isFailure, isReady} from './state';

/** Startup step that loads the configuration. After a failure, it sends a new request. */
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

/**
 * Applies the flag that switches the remote configuration off. The flags and the configuration must be
 * loaded.
 */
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
