import type {ReadableSignal} from '@lmco/core-runtime';
import {createReactionWithDeps, disposeReaction, untrack} from '@lmco/core-runtime';
import type {At} from '@lmco/core-utils';
import {getIn, Observable, setIn} from '@lmco/core-utils';

export type AtomListener<T> = (value: T, previous: T) => void;

/** A value with listeners. Its methods can be passed around without the object. */
export interface ReadableAtom<T> {
  readonly deref: () => T;
  readonly addListener: (listener: AtomListener<T>) => ReadableAtom<T>;
  /** Removes all registrations of the listener, if it was added several times. */
  readonly removeListener: (listener: AtomListener<T>) => ReadableAtom<T>;
  readonly subscribe: (listener: AtomListener<T>) => () => void;
  readonly listenersCount: () => number;
  /** Emits the current value first, then every new one. */
  readonly asObservable: () => Observable<T>;
  readonly toString: () => string;
}

export interface Atom<T> extends ReadableAtom<T> {
  readonly addListener: (listener: AtomListener<T>) => Atom<T>;
  readonly removeListener: (listener: AtomListener<T>) => Atom<T>;
  /** Sets the value. Listeners are notified unless it is identical to the previous one. */
  readonly reset: (value: T) => Atom<T>;
  readonly swap: <Args extends unknown[]>(change: (value: T, ...args: Args) => T, ...args: Args) => Atom<T>;
}

type Disposable = {readonly dispose: () => void};

/**
 * Listeners in the order of registration. Adding or removing one doesn't affect a notification that is in
 * progress.
 */
const makeListeners = <T>() => {
  let list: readonly AtomListener<T>[] = [];
  return {
    add: (listener: AtomListener<T>) => {
      list = [...list, listener];
    },
    remove: (listener: AtomListener<T>) => {
      list = list.filter(other => other !== listener);
    },
    clear: () => {
      list = [];
    },
    count: () => list.length,
    notify: (value: T, previous: T) => {
      for (const listener of list) listener(value, previous);
    },
  };
};

type AtomMethods<T> = {
  readonly deref: () => T;
  readonly reset: (value: T) => void;
  readonly add: (listener: AtomListener<T>) => void;
  readonly remove: (listener: AtomListener<T>) => void;
  readonly count: () => number;
  readonly describe: () => string;
};

const makeAtom = <T>({deref, reset, add, remove, count, describe}: AtomMethods<T>): Atom<T> => {
  const self: Atom<T> = {
    deref,
    toString: describe,
    listenersCount: count,
    reset: value => {
      reset(value);
      return self;
    },
    swap: (change, ...args) => self.reset(change(deref(), ...args)),
    addListener: listener => {
      add(listener);
      return self;
    },
    removeListener: listener => {
      remove(listener);
      return self;
    },
    subscribe: listener => {
      add(listener);
      return () => remove(listener);
    },
    asObservable: () =>
      new Observable(observer => {
        observer.next(deref());
        const listener = (value: T) => observer.next(value);
        add(listener);
        return () => remove(listener);
      }),
  };
  return self;
};

export const atom = <T>(initial: T): Atom<T> => {
  let current = initial;
  const listeners = makeListeners<T>();
  return makeAtom<T>({
    deref: () => current,
    reset: value => {
      if (value === current) return;
      const previous = current;
      current = value;
      listeners.notify(value, previous);
    },
    add: listeners.add,
    remove: listeners.remove,
    count: listeners.count,
    describe: () => `Atom(${JSON.stringify(current)})`,
  });
};

/** Returns an atom for one part of another atom's value: `cursor(state, ['address', 'city'])`. */
export const cursor = <T, const Path extends readonly PropertyKey[]>(
  source: Atom<T>,
  path: Path,
): Atom<At<T, Path>> & Disposable => {
  const listeners = makeListeners<At<T, Path>>();
  const deref = () => getIn(source.deref(), path);
  const onSourceChange = (value: T, previous: T) => {
    const inner = getIn(value, path);
    const previousInner = getIn(previous, path);
    if (inner !== previousInner) listeners.notify(inner, previousInner);
  };
  const self = makeAtom<At<T, Path>>({
    deref,
    reset: value => {
      source.reset(setIn(source.deref(), path, value));
    },
    add: listener => {
      if (listeners.count() === 0) source.addListener(onSourceChange);
      listeners.add(listener);
    },
    remove: listener => {
      if (listeners.count() === 0) return;
      listeners.remove(listener);
      if (listeners.count() === 0) source.removeListener(onSourceChange);
    },
    count: listeners.count,
    describe: () => `Cursor(path=${path.map(String).join(',')}, ${JSON.stringify(deref())})`,
  });
  return Object.assign(self, {
    dispose: () => {
      listeners.clear();
      source.removeListener(onSourceChange);
    },
  });
};

/** Returns an atom computed from another one. `derive` also receives its previous result. */
export const derivedAtom = <S, T>(
  source: ReadableAtom<S>,
  derive: (value: S, previous: T | undefined) => T,
): Atom<T> & Disposable => {
  const derived = atom(derive(source.deref(), undefined));
  const onSourceChange = (value: S) => {
    derived.reset(derive(value, derived.deref()));
  };
  source.addListener(onSourceChange);
  return Object.assign(derived, {
    dispose: () => {
      source.removeListener(onSourceChange);
    },
  });
};

type SourceValues<Sources extends readonly ReadableAtom<unknown>[]> = {
  readonly [K in keyof Sources]: Sources[K] extends {readonly deref: () => infer T} ? T : never;
};

/** Returns an atom computed from several others. It stays subscribed to them forever. */
export const multiSourceAtom = <const Sources extends readonly ReadableAtom<unknown>[], T>(
  sources: Sources,
  combine: (values: SourceValues<Sources>) => T,
): Atom<T> => {
  const read = () => combine(sources.map(source => source.deref()) as unknown as SourceValues<Sources>);
  const combined = atom(read());
  for (const source of sources) source.addListener(() => combined.reset(read()));
  return combined;
};

/** An atom that mirrors a signal. It can be read and observed, but not changed. */
export type SignalAtom<T> = ReadableAtom<T> &
  Disposable & {readonly reset: (value: never) => never; readonly swap: (change: never) => never};

const throwReadOnlyError = (): never => {
  throw new Error(
    'There are wrong path to use swap or reset for atom created from signal, use back copability instead',
  );
};

export const convertSignalToAtom = <T>(signal: ReadableSignal<T>): SignalAtom<T> => {
  const mirror = atom(untrack(signal));
  const {reset} = mirror;
  const reaction = createReactionWithDeps(() => {
    reset(signal.get());
  }, [signal.id]);
  return Object.assign(mirror, {
    reset: throwReadOnlyError,
    swap: throwReadOnlyError,
    dispose: () => disposeReaction(reaction),
  });
};

/** Resolves with the first current or later value that passes. Never resolves if no value does. */
export function waitUntilCondition<T, Passed extends T>(
  source: ReadableAtom<T>,
  passes: (value: T) => value is Passed,
): Promise<Passed>;
export function waitUntilCondition<T>(source: ReadableAtom<T>, passes: (value: T) => boolean): Promise<T>;
export function waitUntilCondition<T>(source: ReadableAtom<T>, passes: (value: T) => boolean): Promise<T> {
  return new Promise(resolve => {
    const present = source.deref();
    if (passes(present)) {
      resolve(present);
      return;
    }
    const stop = source.subscribe(value => {
      if (!passes(value)) return;
      stop();
      resolve(value);
    });
  });
}
