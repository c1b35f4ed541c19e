import {watchReconnection} from './network-events';

/** The second press of a double press arrives within this time and is meant for the previous content. */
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

/**
 * A `switch` as an expression: `when(state.type, {Ready: () => …, else: () => …})`. Without `else`, every
 * value needs a case.
 */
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

/** Put it in the default case of a `switch`: the compiler then reports any value without a case. */
export const exhaustiveCheck = (value: never): never => {
  throw new Error(`No case for ${String(value)}`);
};

/** Returns a function that returns 1, 2, 3 and so on. Each factory has its own counter. */
export const makeIdFactory = (): (() => number) => {
  let last = 0;
  return () => ++last;
};

/**
 * Turns a function of (input, options) into a function of options that returns a function of the input:
 * `renderInput({label})(field)`.
 */
export const createAdapter =
  <Input, Options, Output>(fn: (input: Input, options: Options) => Output) =>
  (options: Options) =>
  (input: Input): Output =>
    fn(input, options);

export type Debounced<Args extends unknown[]> = ((...args: Args) => void) & {readonly cancel: () => void};

/** Calls the function with the last arguments when there was no call for `waitMs`. */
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

/**
 * Waits for `ms`, or until the internet connection is back. The browser may notice that before our requests
 * do.
 */
const waitForReconnection = (ms: number): Promise<void> =>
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
 * Retries until the attempt succeeds, for what the app can't do without, such as code. Each pause is twice as
 * long as the previous one, up to a minute. Stops if `shouldRetry` returns false for an error.
 */
export const retryUntilSuccess = <T>(
  attempt: () => Promise<T>,
  pauseMs = 3000,
  shouldRetry: (error: unknown) => boolean = () => true,
): Promise<T> =>
  attempt().catch(error => {
    if (!shouldRetry(error)) throw error;
    return waitForReconnection(pauseMs).then(() =>
      retryUntilSuccess(attempt, Math.min(pauseMs * 2, 60_000), shouldRetry),
    );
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
