import {randomUuid} from '@lmco/core-runtime';
import type {BreadCrumb, CaptureOptions} from './effects';
import {crashNatively} from './native-crash';
import {maskSecrets, redact} from './secrets';

export type MonitorException = {readonly type: string; readonly value: string; readonly stack?: string};

/** A report as it is sent. */
export type MonitorEvent = {
  readonly id: string;
  readonly time: number;
  readonly level: 'error' | 'warning' | 'info';
  readonly exception?: {readonly values: readonly MonitorException[]};
  readonly message?: string;
  /** What happened before the error, the latest last. */
  readonly breadCrumbs: readonly (BreadCrumb & {readonly time: number})[];
} & CaptureOptions;

export type MonitorListener = (event: MonitorEvent) => void;

/** Returns the event to send, or `null` if it isn't worth sending. */
export type EventFilter = (event: MonitorEvent) => MonitorEvent | null;

export type ErrorReporter = {
  readonly captureException: (error: unknown, options?: CaptureOptions) => void;
  readonly captureMessage: (message: string) => void;
  readonly addBreadCrumb: (breadCrumb: BreadCrumb) => void;
};

const MAX_BREAD_CRUMBS = 30;
// In characters. While there is no connection, up to a hundred reports wait on the device.
const MAX_BREAD_CRUMB_LENGTH = 1000;
const MAX_TRAIL_LENGTH = 8000;
const MAX_MESSAGE_LENGTH = 1000;
const MAX_STACK_LENGTH = 4000;
/** An error that repeats all the time must not use up the customer's mobile data. */
const MAX_EVENTS_PER_MINUTE = 30;

const trail: (BreadCrumb & {readonly time: number})[] = [];
const listeners = new Set<MonitorListener>();

const getJsonLength = (value: unknown): number => JSON.stringify(value)?.length ?? 0;

const shorten = (data: BreadCrumb['data']): BreadCrumb['data'] =>
  getJsonLength(data) > MAX_BREAD_CRUMB_LENGTH
    ? {cut: JSON.stringify(data).slice(0, MAX_BREAD_CRUMB_LENGTH)}
    : data;

/** Returns the latest breadcrumbs, as many as fit into a report, in chronological order. */
const getTrail = (): MonitorEvent['breadCrumbs'] => {
  let size = 0;
  const first = trail.findLastIndex(breadCrumb => {
    size += getJsonLength(breadCrumb);
    return size > MAX_TRAIL_LENGTH;
  });
  return trail.slice(first + 1);
};

let filterEvent: EventFilter = event => event;
export const setEventFilter = (filter: EventFilter): void => {
  filterEvent = filter;
};

// If there is no sender, for example in the test of a feature, reports are printed for the developer.
let send: MonitorListener = ({exception, message}) => console.warn(exception?.values[0] ?? message);
export const setEventSender = (sender: MonitorListener): void => {
  send = sender;
};

let currentMinute = 0;
let sentInMinute = 0;

const exceedsEventLimit = (time: number): boolean => {
  const current = Math.floor(time / 60_000);
  if (current !== currentMinute) sentInMinute = 0;
  currentMinute = current;
  sentInMinute += 1;
  return sentInMinute > MAX_EVENTS_PER_MINUTE;
};

/** Catches errors of the monitor itself, because they must not reach the code that reports an error. */
const withoutThrowing = <Args extends readonly unknown[]>(work: (...args: Args) => void) => {
  return (...args: Args): void => {
    try {
      work(...args);
    } catch (error) {
      if (__DEV__) console.warn(error);
    }
  };
};

const capture = (
  content: Pick<MonitorEvent, 'level' | 'exception' | 'message'>,
  options?: CaptureOptions,
): void => {
  const time = Date.now();
  const event = filterEvent({
    id: randomUuid(),
    time,
    ...content,
    ...redact(options),
    breadCrumbs: getTrail(),
  });
  if (!event || exceedsEventLimit(time)) return;
  send(event);
  for (const listen of listeners) listen(event);
};

const describeError = (error: unknown): MonitorException =>
  error instanceof Error
    ? {
        type: error.name,
        value: maskSecrets(error.message).slice(0, MAX_MESSAGE_LENGTH),
        stack: error.stack && maskSecrets(error.stack).slice(0, MAX_STACK_LENGTH),
      }
    : {
        type: 'Error',
        value: (typeof error === 'string' ? maskSecrets(error) : String(JSON.stringify(redact(error)))).slice(
          0,
          MAX_MESSAGE_LENGTH,
        ),
      };

/** Reports errors. Its methods return nothing and never throw. */
export const ErrorMonitor = {
  captureException: withoutThrowing((error: unknown, options?: CaptureOptions) =>
    capture({level: 'error', exception: {values: [describeError(error)]}}, options),
  ),
  captureMessage: withoutThrowing((message: string) =>
    capture({level: 'info', message: maskSecrets(message)}),
  ),
  addBreadCrumb: withoutThrowing(({category, data}: BreadCrumb) => {
    trail.push({category, data: shorten(redact(data)), time: Date.now()});
    if (trail.length > MAX_BREAD_CRUMBS) trail.shift();
  }),
  addListener: (listener: MonitorListener): void => void listeners.add(listener),
  removeListener: (listener: MonitorListener): void => void listeners.delete(listener),
  /** Crashes the app, for testing. */
  nativeCrash: crashNatively,
};
