import {makeInvokerMsg, regEffect} from '@lmco/core-runtime';
import {activities} from './activities';
import {activityEffects, liveactivityInstanceId} from './ids';

regEffect(activityEffects.start, ({data: {state, resultMsg}}, dispatch) =>
  dispatch(
    makeInvokerMsg(
      {shipmentNumber: state.shipmentNumber, id: activities.start(state)},
      {moduleId: liveactivityInstanceId, resultMsg},
    ),
  ),
);
regEffect(activityEffects.update, ({data: {id, state}}) => activities.update(id, state));
regEffect(activityEffects.end, ({data: {id}}) => activities.end(id));
