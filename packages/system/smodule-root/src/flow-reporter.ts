import type {FlowHooks} from '@lmco/core-flow';
import {getRootModule} from './api';
import {makeCompleteStepMsg, makeFailedStepMsg, makeInitStepMsg} from './messages';

/** Reports the startup steps to the root module, as soon as that runs. */
export const flowReporter: FlowHooks = {
  beforeExecute: id => getRootModule()?.dispatch(makeInitStepMsg(id)),
  onStepComplete: (id, result) => getRootModule()?.dispatch(makeCompleteStepMsg(id, result)),
  onStepFailure: (id, error) => getRootModule()?.dispatch(makeFailedStepMsg(id, error)),
};
