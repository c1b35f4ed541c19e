import {makeErrRes, makeSucRes, regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {CodePushModule} from './src/code-push-module';
import {INIT_STATUS} from './src/code-push-module.types';
import {effects} from './src/effects';
import {moduleDefinition} from './src/module';

regModuleDefinition(moduleDefinition);

regEffect(effects.init, async ({data: {resultMsg}}, dispatch) => {
  const status = await CodePushModule?.init().catch(() => INIT_STATUS.FAILED);
  dispatch({type: resultMsg, data: status ?? INIT_STATUS.UP_TO_DATE});
});

regEffect(effects.download, async ({data: {resultMsg}}, dispatch) => {
  const data = await CodePushModule?.download().then(
    () => makeSucRes(undefined),
    error => makeErrRes(error),
  );
  if (data) dispatch({type: resultMsg, data});
});

regEffect(effects.restart, () => CodePushModule?.restart());
