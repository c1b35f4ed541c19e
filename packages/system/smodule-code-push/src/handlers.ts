import {makeErrRes, makeSucRes, regEffect} from '@lmco/core-runtime';
import {CodePushModule} from './code-push-module';
import {INIT_STATUS} from './code-push-module.types';
import {effects} from './effects';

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
