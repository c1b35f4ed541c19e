import {shallowEqual} from '@lmco/core-utils';

/**
 * Stores a value. Called without arguments it returns the value, called with one it stores and returns it.
 */
export type StorageCell<T> = (...values: readonly [] | readonly [T]) => T;

/** A value as a function: `isVisible()` reads it, `isVisible(true)` publishes a new value and returns it. */
export type Chanel<T> = StorageCell<T> & {readonly subscribe: (listener: (value: T) => void) => () => void};

const makeMemoryCell = <T>(initial: T): StorageCell<T> => {
  let current = initial;
  return (...values) => {
    if (values.length > 0) current = values[0] as T;
    return current;
  };
};

export const chanel = <T>(
  initial: T,
  makeCell: (initial: T) => StorageCell<T> = makeMemoryCell,
): Chanel<T> => {
  const cell = makeCell(initial);
  const listeners = new Set<{readonly notify: (value: T) => void}>();
  const self = (...values: readonly [] | readonly [T]): T => {
    const value = cell(...values);
    if (values.length > 0) for (const {notify} of [...listeners]) notify(value);
    return value;
  };
  return Object.assign(self, {
    subscribe: (notify: (value: T) => void) => {
      const entry = {notify};
      listeners.add(entry);
      return () => {
        listeners.delete(entry);
      };
    },
  });
};

/** Returns a `chanel` function that keeps all values in the given kind of cell. */
export const chanelFactory =
  (makeCell: <T>(initial: T) => StorageCell<T>) =>
  <T>(initial: T): Chanel<T> =>
    chanel(initial, makeCell);

export const readonlyChanel =
  <T>(source: StorageCell<T>): (() => T) =>
  () =>
    source();

/**
 * Returns a channel for a value that is stored elsewhere. Its subscribers are notified of everything
 * published through it.
 */
export const publishChanel = <T>(source: StorageCell<T> | Chanel<T>): Chanel<T> =>
  'subscribe' in source ? source : chanel(source(), () => source);

/** Returns a channel for one field of a record. */
export const lensChanel = <T extends object, K extends keyof T>(source: Chanel<T>, key: K): Chanel<T[K]> =>
  Object.assign(
    (...values: readonly [] | readonly [T[K]]): T[K] =>
      (values.length > 0 ? source({...source(), [key]: values[0]}) : source())[key],
    {subscribe: (listener: (value: T[K]) => void) => source.subscribe(value => listener(value[key]))},
  );

type AnyChanel = (() => unknown) & {readonly subscribe: (listener: (value: unknown) => void) => () => void};
type ValueOf<C> = C extends () => infer T ? T : never;
type CombinedValues<Sources> = {readonly [K in keyof Sources]: ValueOf<Sources[K]>};

/** Combines several channels into one record. Subscribers are notified when any of them publishes. */
export const absorbChanel = <Sources extends Readonly<Record<string, AnyChanel>>>(sources: Sources) => {
  const read = () =>
    Object.fromEntries(
      Object.entries(sources).map(([key, source]) => [key, source()]),
    ) as CombinedValues<Sources>;
  return Object.assign(read, {
    subscribe: (listener: (value: CombinedValues<Sources>) => void) => {
      const stops = Object.values(sources).map(source => source.subscribe(() => listener(read())));
      return () => {
        for (const stop of stops) stop();
      };
    },
  });
};

const skipNotificationsWhen =
  (areSame: (a: unknown, b: unknown) => boolean) =>
  <T>(source: Chanel<T>): Chanel<T> =>
    Object.assign((...values: readonly [] | readonly [T]) => source(...values), {
      subscribe: (listener: (value: T) => void) => {
        let last = source();
        return source.subscribe(value => {
          if (areSame(last, value)) return;
          last = value;
          listener(value);
        });
      },
    });

/** Skips notifications if the value is identical to the previous one. */
export const memoChanel = skipNotificationsWhen(Object.is);

/** Skips notifications if all fields of the record are the same as before. */
export const shallowMemoChanel = skipNotificationsWhen(shallowEqual);
