import type {Reaction, Scope, Signal} from '@lmco/core-runtime';
import {createReaction, createSignal, disposeReaction, makeSucRes} from '@lmco/core-runtime';
import type {SchemaStorage} from './schema-storage';

export type StorageSignal<T> = Signal<T> & {
  /** Ends once the stored value is in the signal and its changes are being saved. */
  readonly initStorage: () => Promise<SchemaStorage<T>>;
  /** Has the signal live in another storage from now on. */
  readonly setStorage: (storage: SchemaStorage<T>) => Promise<SchemaStorage<T>>;
};

/** A value that outlives the app's run: it starts with what is stored, and every change is saved. */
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
  let bound: SchemaStorage<T> | undefined;

  const setStorage = async (next: SchemaStorage<T>) => {
    if (saving) disposeReaction(saving);
    bound = next;
    const stored = next.read ? await next.read() : makeSucRes(await next.load());
    // Another storage may have been set meanwhile: only the last one counts.
    if (bound !== next) return next;
    signal.set((stored.ok ? stored.success : null) ?? initialValue);

    // What couldn't be read may still be there: it isn't written over before the customer changes something.
    let mustWait = !stored.ok;
    saving = createReaction(() => {
      const value = signal.get();
      if (mustWait) mustWait = false;
      else next.save(value);
    }, scope);
    return next;
  };

  const first = setStorage(storage);
  return Object.assign(signal, {initStorage: () => first, setStorage});
};
