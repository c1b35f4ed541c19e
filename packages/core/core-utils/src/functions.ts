import {watchReconnection} from './network-news';

/** The second half of a double press comes within this time, and is meant for what was there before. */
export const DOUBLE_PRESS_MS = 400;

export const noop = (): void => {};

export const identity = <T>(value: T): T => value;

export const isPromise = (value: unknown): value is Promise<unknown> =>
  typeof value === 'object' && value !== null && typeof (value as {then?: unknown}).then === 'function';

export const toError = (thrown: unknown): Error =>
  thrown instanceof Error ? thrown : new Error(String(thrown));

type Cases<Value extends PropertyKey> = {readonly [V in Value]: (value: V) => unknown};
type SomeCases<Value extends PropertyKey> = Partial<Cases<Value>> & {
  readonly else: (value: Value) => unknown;
};
type Outcome<Table> = {
  [K in keyof Table]: NonNullable<Table[K]> extends (...args: never) => infer Result ? Result : never;
}[keyof Table];

/** A switch as an expression: `when(state.type, {Ready: () => …, else: () => …})`. Without "else" no case may miss. */
export function when<Value extends PropertyKey, Table extends Cases<Value>>(
  value: Value,
  cases: Table,
): Outcome<Table>;
export function when<Value extends PropertyKey, Table extends SomeCases<Value>>(
  value: Value,
  cases: Table,
): Outcome<Table>;
export function when(value: PropertyKey, cases: Readonly<Record<PropertyKey, (value: never) => unknown>>) {
  const run = Object.hasOwn(cases, value) ? cases[value] : cases.else;
  return run?.(value as never);
}

/** Ends a switch over a closed set: the compiler complains as soon as a member has no case. */
export const exhaustiveCheck = (value: never): never => {
  throw new Error(`No case for ${String(value)}`);
};

/** 1, 2, 3 and so on; each factory counts for itself. */
export const makeIdFactory = (): (() => number) => {
  let last = 0;
  return () => ++last;
};

/** Turns a view of (field, options) into a maker of views: `renderInput({label})(field)`. */
export const createAdapter =
  <Input, Options, Output>(fn: (input: Input, options: Options) => Output) =>
  (options: Options) =>
  (input: Input): Output =>
    fn(input, options);

export type Debounced<Args extends unknown[]> = ((...args: Args) => void) & {readonly cancel: () => void};

/** Runs with the arguments of the last call, once no call has come for `waitMs`. */
export const debounce = <Args extends unknown[]>(
  fn: (...args: Args) => void,
  waitMs: number,
): Debounced<Args> => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => clearTimeout(timer);
  const debounced = (...args: Args) => {
    cancel();
    timer = setTimeout(() => fn(...args), waitMs);
  };
  return Object.assign(debounced, {cancel});
};

export const delay = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms));

/** Ends sooner when the connection is back, of which the browser may know first. */
const pause = (ms: number): Promise<void> =>
  new Promise(resolve => {
    const end = () => {
      clearTimeout(timer);
      globalThis.removeEventListener?.('online', end);
      stopWatching();
      resolve();
    };
    const timer = setTimeout(end, ms);
    globalThis.addEventListener?.('online', end);
    const stopWatching = watchReconnection(end);
  });

/**
 * For what has to come however bad the network is, such as code. Each pause is twice as long as the one before, up to a
 * minute. An error that isn't worth another try ends it.
 */
export const keepTrying = <T>(
  attempt: () => Promise<T>,
  pauseMs = 3000,
  isWorthIt: (error: unknown) => boolean = () => true,
): Promise<T> =>
  attempt().catch(error => {
    if (!isWorthIt(error)) throw error;
    return pause(pauseMs).then(() => keepTrying(attempt, Math.min(pauseMs * 2, 60_000), isWorthIt));
  });

export type Resolvers<T> = {
  readonly promise: Promise<T>;
  readonly resolve: (value: T | PromiseLike<T>) => void;
  readonly reject: (error?: unknown) => void;
};

export const withResolvers = <T = void>(): Resolvers<T> => {
  let resolve!: Resolvers<T>['resolve'];
  let reject!: Resolvers<T>['reject'];
  const promise = new Promise<T>((onDone, onFailed) => {
    resolve = onDone;
    reject = onFailed;
  });
  return {promise, resolve, reject};
};
