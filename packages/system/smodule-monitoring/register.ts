import {regEffect, setRuntimeErrorReporter} from '@lmco/core-runtime';
import {startDelivery, waitUntilReportsStored} from './src/delivery';
import {effects} from './src/effects';
import {ErrorMonitor} from './src/error-monitor';
import {PerformanceMonitor} from './src/performance';
import {watchUncaught} from './src/uncaught';

regEffect(effects.captureException, ({data}) => ErrorMonitor.captureException(data.error, data.options));
regEffect(effects.captureMessage, ({data}) => ErrorMonitor.captureMessage(data.message));
regEffect(effects.addBreadCrumb, ({data}) => ErrorMonitor.addBreadCrumb(data));
regEffect(effects.startTransaction, ({data: {name, resultMsg}}, dispatch) => {
  PerformanceMonitor.startCustomTransaction({name});
  dispatch({type: resultMsg, data: {name}});
});
regEffect(effects.finishCustomTransaction, ({data}) => PerformanceMonitor.finishCustomTransaction(data));

startDelivery();

setRuntimeErrorReporter((error, {instanceId, during}) =>
  ErrorMonitor.captureException(error, {tags: {moduleID: instanceId, during}}),
);

watchUncaught(error => {
  ErrorMonitor.captureException(error);
  return waitUntilReportsStored();
});
