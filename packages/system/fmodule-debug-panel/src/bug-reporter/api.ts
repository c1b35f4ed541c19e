import {bugReporter, msgs} from './messages';

export const bugReporterPublicApi = {
  spawn: (): void => {
    bugReporter.spawn();
  },
  open: (): void => bugReporter.dispatch(msgs.open()),
};
