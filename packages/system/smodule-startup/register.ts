import {makeDispatchEffect, makeErrRes, makeSucRes, regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {regEventHandler, STARTUP_EVENT_TYPE} from '@lmco/smodule-root';
import {setMapScreenShown} from './src/api';
import {effectMsgs} from './src/effects';
import {instanceModuleId} from './src/ids';
import {makeHandleStartupMsg} from './src/messages';
import {moduleDefinition} from './src/module';
import {SyncModule} from './src/sync';

regModuleDefinition(moduleDefinition);

regEffect(effectMsgs.SyncData, async ({data: {resultMsg}}, dispatch) => {
  try {
    const {address, ...rest} = await SyncModule.shared.syncData();
    dispatch({type: resultMsg, data: makeSucRes({orderAddress: address, ...rest})});
  } catch (error) {
    dispatch({type: resultMsg, data: makeErrRes(error)});
    throw error;
  }
});

regEffect(effectMsgs.markMapScreenShown, () => setMapScreenShown(true));

regEventHandler({wakeUp: () => makeDispatchEffect(makeHandleStartupMsg(), instanceModuleId)}, [
  STARTUP_EVENT_TYPE,
]);
