import type {Reaction, Scope, Signal} from '@lmco/core-runtime';
import {createReaction, createSignal, disposeReaction, makeSucRes} from '@lmco/core-runtime';
import type {SchemaStorage} from './schema-storage';

export type StorageSignal<T> = Signal<T> & {
  /** Resolves when the stored value has loaded and changes are being saved. */
  readonly initStorage: () => Promise<SchemaStorage<T>>;
  /** Switches the signal to another storage. */
  readonly setStorage: (storage: SchemaStorage<T>) => Promise<SchemaStorage<T>>;
};

/** Creates a signal that starts with the stored value and saves every change. */
export const createStorageSignal = <T>({
  storage,
  initialValue,
  scope,
}: {
  readonly storage: SchemaStorage<T>;
  readonly initialValue: T;
  readonly scope?: Scope;
}): StorageSignal<T> => {
  const signal = createSignal(initialValue, scope);
  let saving: Reaction | undefined;
  let currentStorage: SchemaStorage<T> | undefined;

  const setStorage = async (next: SchemaStorage<T>) => {
    if (saving) disposeReaction(saving);
    currentStorage = next;
    const stored = next.read ? await next.read() : makeSucRes(await next.load());
    // Another storage may have been set meanwhile. Only the last one counts.
    if (currentStorage !== next) return next;
    signal.set((stored.ok ? stored.success : null) ?? initialValue);

    // If the value couldn't be read, it may still be stored. Don't overwrite it before the next change.
    let skipsFirstSave = !stored.ok;
    saving = createReaction(() => {
      const value = signal.get();
      if (skipsFirstSave) skipsFirstSave = false;
      else next.save(value);
    }, scope);
    return next;
  };

  const first = setStorage(storage);
  return Object.assign(signal, {initStorage: () => first, setStorage});
};
