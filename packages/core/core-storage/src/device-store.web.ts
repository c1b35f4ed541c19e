import {whenIdle} from '@lmco/core-utils';
import type {KeyValueStore} from './device-store.types';

const waiting = new Map<string, string>();

const read = (key: string) => waiting.get(key) ?? localStorage.getItem(key);

// Asynchronous like on phones, so that errors (storage full or disabled) become rejections in both places.
export const deviceStore: KeyValueStore = {
  getItem: async key => read(key),
  peekItem: read,
  setItem: async (key, value) => {
    waiting.delete(key);
    localStorage.setItem(key, value);
  },
  setItemLater: async (key, value) => {
    waiting.set(key, value);
    await whenIdle();
    // The value may have been replaced meanwhile, or removed because the customer has signed out.
    if (waiting.get(key) !== value) return;
    waiting.delete(key);
    localStorage.setItem(key, value);
  },
  removeItem: async key => {
    waiting.delete(key);
    localStorage.removeItem(key);
  },
};
