import {makeDispatchEffect, regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {delay} from '@lmco/core-utils';
import {effectMsgs, msgs} from '@lmco/fmodule-coordinator-error';
import {APP_COORDINATE_EVENT_TYPE, regEventHandler} from '@lmco/smodule-root';
import {instanceModuleId, makeCoordinateMsg, moduleDefinition} from './app-coordinator';
import {startCoordinator} from './coordinators';
import './hero-banner';
import './late-parts';
import './parcel-offer';

const LEAST_LOADING_MS = 600;

regModuleDefinition(moduleDefinition);

regEventHandler({wakeUp: (_env, {data}) => makeDispatchEffect(makeCoordinateMsg(data), instanceModuleId)}, [
  APP_COORDINATE_EVENT_TYPE,
]);

regEffect(effectMsgs.startCoordinator, async ({data: {coordinatorType}}, dispatch) => {
  const leastLoading = delay(LEAST_LOADING_MS);
  try {
    await startCoordinator(coordinatorType);
  } catch (error) {
    // A failure that comes at once would look like a button that does nothing.
    await leastLoading;
    throw error;
  } finally {
    // Also after a failure: the screen must not load for ever.
    dispatch(msgs.reloadEnded());
  }
});
