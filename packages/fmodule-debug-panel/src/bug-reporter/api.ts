/*
 * Starts the bug reporter's module by its id and sends `open` to its instance.
 */
import {getSupervisor} from '@lmco/core-runtime';
import {instanceModuleId, moduleId, msgs} from './messages';

export const bugReporterPublicApi = {
  spawn: (): void => {
    getSupervisor().spawn(moduleId);
  },
  open: (): void => getSupervisor().dispatch(instanceModuleId, msgs.open()),
};
