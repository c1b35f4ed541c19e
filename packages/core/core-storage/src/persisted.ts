import type {Atom, Chanel} from '@lmco/core-models';
import {atom, chanel} from '@lmco/core-models';
import type {GetLocalItem, SetLocalItem} from './item-storage';
import type {ItemAddress} from './key';

export type OnStorageError = (error: unknown) => void;

const ignore = () => {};

const makeSafeAccess = (load: GetLocalItem, save: SetLocalItem, onError: OnStorageError = ignore) => ({
  /** Returns the stored value, or null so that the default is used. */
  read: async <T>(address: ItemAddress): Promise<T | null> => {
    try {
      return (await load<T>(address)) || null;
    } catch (error) {
      onError(error);
      return null;
    }
  },
  write: async (address: ItemAddress, data: unknown): Promise<void> => {
    try {
      await save({...address, data});
    } catch (error) {
      onError(error);
    }
  },
});

/** Creates atoms that load their stored value first and save every change. */
export const getPersistedAtomAsync = (load: GetLocalItem, save: SetLocalItem, onError?: OnStorageError) => {
  const {read, write} = makeSafeAccess(load, save, onError);
  return async <T>(address: ItemAddress, defaultValue: T): Promise<Atom<T>> => {
    const persisted = atom((await read<T>(address)) ?? defaultValue);
    persisted.addListener(value => write(address, value));
    return persisted;
  };
};

/** Creates atoms that start with the default value at once and take the stored value when it has loaded. */
export const getPersistedAtom = (load: GetLocalItem, save: SetLocalItem, onError?: OnStorageError) => {
  const {read, write} = makeSafeAccess(load, save, onError);
  return <T>(address: ItemAddress, defaultValue: T): Atom<T> => {
    const persisted = atom(defaultValue);
    read<T>(address).then(stored => {
      if (stored !== null) persisted.reset(stored);
    });
    persisted.addListener(value => write(address, value));
    return persisted;
  };
};

/** Creates channels that load their stored value first and save every new value. */
export const getPersistedChanelAsync = (load: GetLocalItem, save: SetLocalItem, onError?: OnStorageError) => {
  const {read, write} = makeSafeAccess(load, save, onError);
  return async <T>(address: ItemAddress, defaultValue: T): Promise<Chanel<T>> => {
    let current = (await read<T>(address)) ?? defaultValue;
    const cell = (...values: readonly [] | readonly [T]): T => {
      if (values.length === 1 && !Object.is(values[0], current)) {
        current = values[0];
        write(address, current);
      }
      return current;
    };
    return chanel(current, () => cell);
  };
};
