import type {KeyValueStore} from './device-store.types';

// Asynchronous like the phones' store, so that a store that refuses (full, or switched off) rejects there too.
export const deviceStore: KeyValueStore = {
  getItem: async key => localStorage.getItem(key),
  peekItem: key => localStorage.getItem(key),
  setItem: async (key, value) => localStorage.setItem(key, value),
  removeItem: async key => localStorage.removeItem(key),
};
