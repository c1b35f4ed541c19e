import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {HttpFlags} from './api';
import {getHttpModule, instanceModuleId, spawnHttpModule} from './api';
import {EUserDataHeaderKeys} from './headers';
import {defineGlobalHeaders} from './messages';

export const makeSharedHttp = (flags: HttpFlags) => ({
  id: instanceModuleId,
  run: (resolve: () => void): void => {
    spawnHttpModule(flags);
    resolve();
  },
});

/** Tells the service whether it may mix ads into answers; the flags must be there by then. */
export const overrideHttpHeader = () => ({
  id: instanceModuleId,
  run: (resolve: () => void): void => {
    const http = getHttpModule();
    if (http) {
      const {enabled} = publicFeatureFlagsApi.getFeatureState(FeatureFlags.SHOW_ADS_IN_REQUESTS).first;
      http.syncDispatch(defineGlobalHeaders({[EUserDataHeaderKeys.SHOW_ADS]: String(enabled)}));
    }
    resolve();
  },
});
