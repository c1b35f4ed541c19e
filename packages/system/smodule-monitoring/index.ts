export type {BreadCrumb, CaptureOptions} from './src/effects';
export {
  makeAddBreadCrumbEffect,
  makeCaptureExceptionEffect,
  makeCaptureMessageEffect,
  makeFinishCustomTransactionEffect,
  makeStartTransactionEffect,
} from './src/effects';
export type {
  ErrorReporter,
  EventFilter,
  MonitorEvent,
} from './src/error-monitor';
export {ErrorMonitor, setEventFilter} from './src/error-monitor';
export type {Transaction} from './src/performance';
export {PerformanceMonitor, trackTraceTransactionSpanEvent} from './src/performance';
export {maskSecrets, redact} from './src/secrets';
