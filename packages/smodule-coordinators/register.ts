import {makeDispatchEffect, regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {effectMsgs, msgs} from '@lmco/fmodule-coordinator-error';
import {APP_COORDINATE_EVENT_TYPE, regEventHandler} from '@lmco/smodule-root';
import {instanceModuleId, makeCoordinateMsg, moduleDefinition} from './src/app-coordinator';
import {startCoordinator} from './src/coordinators';

regModuleDefinition(moduleDefinition);

regEventHandler({wakeUp: (_env, {data}) => makeDispatchEffect(makeCoordinateMsg(data), instanceModuleId)}, [
  APP_COORDINATE_EVENT_TYPE,
]);

regEffect(effectMsgs.startCoordinator, async ({data: {coordinatorType}}, dispatch) => {
  try {
    await startCoordinator(coordinatorType);
  } finally {
    // Also after a failure: the screen must not load for ever.
    dispatch(msgs.reloadEnded());
  }
});
