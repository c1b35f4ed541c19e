import type {Device} from '../device';
import type {Foreign} from './realm';
import type {Worklets} from './worklets';

/** Reports rejected promises that the app doesn't handle. */
export const watchRejections = ({app, guard, reportProblem}: Device, {ui}: Worklets) => {
  let report = (reason: unknown) =>
    reportProblem(`Unhandled promise rejection: ${(reason as Error)?.stack ?? reason}`);
  const onRejection = (reason: unknown, promise: unknown) => {
    // Other phones run in the same process.
    if (app.owns(promise) || ui.owns(promise)) report(reason);
  };
  process.on('unhandledRejection', onRejection);
  return {
    global: {
      HermesInternal: {
        hasPromise: () => true,
        getRuntimeProperties: () => ({}),
        enablePromiseRejectionTracker: ({onUnhandled}: {onUnhandled: Foreign}) => {
          report = reason => guard(onUnhandled)(0, reason);
        },
      },
    },
    stop: () => void process.off('unhandledRejection', onRejection),
  };
};
