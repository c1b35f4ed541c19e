import {makeSharedAppConfig, overrideAppConfig} from '@lmco/core-config';
import {createFlowHook, fork, join, RememberFlow} from '@lmco/core-flow';
import {spawnSplashModule} from '@lmco/fmodule-splash';
import {makeSharedAppUpdate} from '@lmco/smodule-app-update';
import {makeSharedFeatureFlags} from '@lmco/smodule-feature-flags';
import {makeSharedHttp, overrideHttpHeader} from '@lmco/smodule-http';
import {makeSharedNetInfo} from '@lmco/smodule-net-info';
import {makeSpawnOptionsRepository} from '@lmco/smodule-options-repository';
import {spawnStartupModule} from '@lmco/smodule-startup';

/**
 * What must run before the first real screen. The configuration and the anonymous id travel at the same time; only
 * the flags have to wait for the id.
 */
function* startShared() {
  yield makeSharedHttp({});
  yield makeSharedNetInfo();
  const configuration = yield* fork(makeSharedAppConfig());
  yield makeSpawnOptionsRepository();
  yield makeSharedFeatureFlags({userId: getUserId(), anonymousId: getAnonymousId()});
  yield* join(configuration);
  yield overrideAppConfig();
  yield overrideHttpHeader();
  yield makeSharedAppUpdate();
}

/** After a failure the next run goes on with the step that failed. */
const startupFlow = new RememberFlow<void>(startShared, createFlowHook());

let running: Promise<void> | undefined;

export const runStartupFlow = (): Promise<void> => {
  spawnSplashModule();
  spawnStartupModule();
  running ??= startupFlow
    .run()
    .then(() => {})
    .finally(() => {
      running = undefined;
    });
  return running;
};

export const isStartupFinished = (): boolean => startupFlow.status.type === 'completed';
