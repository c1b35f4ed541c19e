import {randomUuid} from '@lmco/core-runtime';

type Span = {readonly name: string; readonly startMs: number; readonly durationMs: number};

/** How long something took, with its steps. Their `startMs` counts from the start of the transaction. */
export type Transaction = {
  readonly id: string;
  readonly name: string;
  readonly time: number;
  readonly durationMs: number;
  readonly spans: readonly Span[];
};

type Running = {readonly time: number; readonly startedAt: number; readonly spans: Span[]};

const MAX_SPANS = 100;

const running = new Map<string, Running>();
/** Transactions that were started explicitly. A late step doesn't open them again. */
const explicitlyStarted = new Set<string>();

let send: (transaction: Transaction) => void = () => {};
export const setTransactionSender = (sender: typeof send): void => {
  send = sender;
};

const makeRunning = (): Running => ({time: Date.now(), startedAt: performance.now(), spans: []});

const startTransaction = (name: string): Running => {
  const started = makeRunning();
  running.set(name, started);
  return started;
};

const sendTransaction = (name: string, {time, startedAt, spans}: Running): void =>
  send({id: randomUuid(), name, time, durationMs: performance.now() - startedAt, spans});

export const PerformanceMonitor = {
  startCustomTransaction: ({name}: {readonly name: string}): void => {
    explicitlyStarted.add(name);
    startTransaction(name);
  },
  /** Does nothing if the transaction isn't open. */
  finishCustomTransaction: ({transactionName: name}: {readonly transactionName: string}): void => {
    const finished = running.get(name);
    if (!finished) return;
    running.delete(name);
    sendTransaction(name, finished);
  },
};

/** Starts a measurement, which ends when the returned function is called for the first time. */
export const measure = (name: string): (() => void) => {
  let started: Running | undefined = makeRunning();
  return () => {
    if (started) sendTransaction(name, started);
    started = undefined;
  };
};

const addSpan = (transactionName: string, name: string, from: number, to: number): void => {
  const transaction =
    running.get(transactionName) ??
    (explicitlyStarted.has(transactionName) ? undefined : startTransaction(transactionName));
  if (!transaction || transaction.spans.length === MAX_SPANS) return;
  // The step that opened its transaction began slightly earlier.
  const startMs = Math.max(0, from - transaction.startedAt);
  transaction.spans.push({name, startMs, durationMs: to - from});
};

/** Returns the same function, but its runs are recorded as steps of the transaction. */
export const trackTraceTransactionSpanEvent =
  <Args extends readonly unknown[], Result>({
    transactionName,
    spanName,
    fn,
  }: {
    readonly transactionName: string;
    readonly spanName: string;
    readonly fn: (...args: Args) => Result;
  }) =>
  (...args: Args): Result => {
    const from = performance.now();
    try {
      return fn(...args);
    } finally {
      addSpan(transactionName, spanName, from, performance.now());
    }
  };
