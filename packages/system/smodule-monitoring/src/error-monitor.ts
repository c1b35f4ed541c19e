import {randomUuid} from '@lmco/core-runtime';
import type {BreadCrumb, CaptureOptions} from './effects';
import {crashNatively} from './native-crash';
import {maskSecrets, redact} from './secrets';

export type MonitorException = {readonly type: string; readonly value: string; readonly stack?: string};

/** A report as it leaves the app. */
export type MonitorEvent = {
  readonly id: string;
  readonly time: number;
  readonly level: 'error' | 'warning' | 'info';
  readonly exception?: {readonly values: readonly MonitorException[]};
  readonly message?: string;
  /** What happened before, the latest last. */
  readonly breadCrumbs: readonly (BreadCrumb & {readonly time: number})[];
} & CaptureOptions;

export type MonitorListener = (event: MonitorEvent) => void;

/** Gives the event as it is to be sent, or null when it isn't worth sending. */
export type EventFilter = (event: MonitorEvent) => MonitorEvent | null;

export type ErrorReporter = {
  readonly captureException: (error: unknown, options?: CaptureOptions) => void;
  readonly captureMessage: (message: string) => void;
  readonly addBreadCrumb: (breadCrumb: BreadCrumb) => void;
};

const BREAD_CRUMBS = 30;
// Characters. Reports wait on the device while there is no connection, up to a hundred of them.
const BREAD_CRUMB_SIZE = 1000;
const TRAIL_SIZE = 8000;
const MESSAGE_SIZE = 1000;
const STACK_SIZE = 4000;
/** A failure that repeats itself all the time must not use up the customer's traffic. */
const EVENTS_A_MINUTE = 30;

const trail: (BreadCrumb & {readonly time: number})[] = [];
const listeners = new Set<MonitorListener>();

const sizeOf = (value: unknown): number => JSON.stringify(value)?.length ?? 0;

const shorten = (data: BreadCrumb['data']): BreadCrumb['data'] =>
  sizeOf(data) > BREAD_CRUMB_SIZE ? {cut: JSON.stringify(data).slice(0, BREAD_CRUMB_SIZE)} : data;

/** As much of the trail as fits, the latest above all. */
const getTrail = (): MonitorEvent['breadCrumbs'] => {
  let size = 0;
  const first = trail.findLastIndex(breadCrumb => {
    size += sizeOf(breadCrumb);
    return size > TRAIL_SIZE;
  });
  return trail.slice(first + 1);
};

let isWorthSending: EventFilter = event => event;
export const setEventFilter = (filter: EventFilter): void => {
  isWorthSending = filter;
};

// Where nobody takes the reports, in a test of a feature for one, a developer reads them.
let send: MonitorListener = ({exception, message}) => console.warn(exception?.values[0] ?? message);
export const setEventSender = (sender: MonitorListener): void => {
  send = sender;
};

let minute = 0;
let sentInMinute = 0;

const isFlood = (time: number): boolean => {
  const current = Math.floor(time / 60_000);
  if (current !== minute) sentInMinute = 0;
  minute = current;
  sentInMinute += 1;
  return sentInMinute > EVENTS_A_MINUTE;
};

/** Whoever reports a failure is busy with it, so none of the monitor's own may reach them. */
const quietly = <Args extends readonly unknown[]>(work: (...args: Args) => void) => {
  return (...args: Args): void => {
    try {
      work(...args);
    } catch (error) {
      if (__DEV__) console.warn(error);
    }
  };
};

const capture = (
  told: Pick<MonitorEvent, 'level' | 'exception' | 'message'>,
  options?: CaptureOptions,
): void => {
  const time = Date.now();
  const event = isWorthSending({
    id: randomUuid(),
    time,
    ...told,
    ...redact(options),
    breadCrumbs: getTrail(),
  });
  if (!event || isFlood(time)) return;
  send(event);
  for (const listen of listeners) listen(event);
};

const describe = (error: unknown): MonitorException =>
  error instanceof Error
    ? {
        type: error.name,
        value: maskSecrets(error.message).slice(0, MESSAGE_SIZE),
        stack: error.stack && maskSecrets(error.stack).slice(0, STACK_SIZE),
      }
    : {
        type: 'Error',
        value: (typeof error === 'string' ? maskSecrets(error) : String(JSON.stringify(redact(error)))).slice(
          0,
          MESSAGE_SIZE,
        ),
      };

/** Takes what went wrong. Callers tell and go on: nothing comes back, and nothing is thrown. */
export const ErrorMonitor = {
  captureException: quietly((error: unknown, options?: CaptureOptions) =>
    capture({level: 'error', exception: {values: [describe(error)]}}, options),
  ),
  captureMessage: quietly((message: string) => capture({level: 'info', message: maskSecrets(message)})),
  addBreadCrumb: quietly(({category, data}: BreadCrumb) => {
    trail.push({category, data: shorten(redact(data)), time: Date.now()});
    if (trail.length > BREAD_CRUMBS) trail.shift();
  }),
  addListener: (listener: MonitorListener): void => void listeners.add(listener),
  removeListener: (listener: MonitorListener): void => void listeners.delete(listener),
  /** For testing: the app ends here and now. */
  nativeCrash: crashNatively,
};
