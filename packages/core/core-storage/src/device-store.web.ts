import {whenIdle} from '@lmco/core-utils';
import type {KeyValueStore} from './device-store.types';

const waiting = new Map<string, string>();

const read = (key: string) => waiting.get(key) ?? localStorage.getItem(key);

// Asynchronous like the phones' store, so that a store that refuses (full, or switched off) rejects there too.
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
    // Another text may have taken its place, or the customer has left and nothing may stay.
    if (waiting.get(key) !== value) return;
    waiting.delete(key);
    localStorage.setItem(key, value);
  },
  removeItem: async key => {
    waiting.delete(key);
    localStorage.removeItem(key);
  },
};
