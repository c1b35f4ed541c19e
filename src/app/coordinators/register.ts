import {makeDispatchEffect, regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {delay} from '@lmco/core-utils';
import {effectMsgs, msgs} from '@lmco/fmodule-coordinator-error';
import {APP_COORDINATE_EVENT_TYPE, regEventHandler} from '@lmco/smodule-root';
import {instanceModuleId, makeCoordinateMsg, moduleDefinition} from './app-coordinator';
import {startCoordinator} from './coordinators';
import './hero-banner';
import './late-parts';
import './parcel-offer';

const MIN_LOADER_MS = 600;

regModuleDefinition(moduleDefinition);

regEventHandler({wakeUp: (_env, {data}) => makeDispatchEffect(makeCoordinateMsg(data), instanceModuleId)}, [
  APP_COORDINATE_EVENT_TYPE,
]);

regEffect(effectMsgs.startCoordinator, async ({data: {coordinatorType}}, dispatch) => {
  const leastLoading = delay(MIN_LOADER_MS);
  try {
    await startCoordinator(coordinatorType);
  } catch (error) {
    // Show the loader for a minimum time. If the failure came at once, the button would seem to do nothing.
    await leastLoading;
    throw error;
  } finally {
    // Runs after a failure too, so that the screen doesn't show its loader forever.
    dispatch(msgs.reloadEnded());
  }
});
