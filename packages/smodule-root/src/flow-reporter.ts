import type {FlowHooks} from '@lmco/core-flow';
import {SessionDebugger} from '@lmco/fmodule-debug-panel';
import {getRootModule} from './api';
import {makeCompleteStepMsg, makeFailedStepMsg, makeInitStepMsg} from './messages';

/** Writes the steps of a start down. Those before the root module runs are only in the log. */
export const flowReporter: FlowHooks = {
  beforeExecute: id => {
    SessionDebugger.logEventStart(id);
    getRootModule()?.dispatch(makeInitStepMsg(id));
  },
  onStepComplete: (id, result) => {
    SessionDebugger.logEventEnd(id);
    getRootModule()?.dispatch(makeCompleteStepMsg(id, result));
  },
  onStepFailure: (id, error) => {
    SessionDebugger.logEventEnd(id);
    void SessionDebugger.logException(id, error);
    getRootModule()?.dispatch(makeFailedStepMsg(id, error));
  },
};
