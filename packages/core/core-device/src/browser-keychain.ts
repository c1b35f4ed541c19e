import {KEYCHAIN_MARK as MARK} from './keychain-mark';
import {makeMemoryKeychain} from './memory-keychain';
import type {Keychain} from './native-packages.types';

const DATABASE = '@lumeco/keychain';
const ENTRIES = 'entries';
/** The name of the key among the entries; those of secrets begin with the storage's own mark. */
const KEY = 'key';

type Enciphered = {readonly nonce: BufferSource; readonly text: BufferSource};

const answerOf = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** Ends when the browser has written what the work changed. */
const inEntries = async <T>(
  mode: IDBTransactionMode,
  work: (entries: IDBObjectStore) => Promise<T>,
): Promise<T> => {
  const opening = indexedDB.open(DATABASE, 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore(ENTRIES);
  const database = await answerOf(opening);
  try {
    const transaction = database.transaction(ENTRIES, mode);
    const written = new Promise<void>((resolve, reject) => {
      transaction.oncomplete = () => resolve();
      transaction.onabort = () => reject(transaction.error);
    });
    const [result] = await Promise.all([work(transaction.objectStore(ENTRIES)), written]);
    return result;
  } finally {
    database.close();
  }
};

const settingsFor = (name: string, nonce: BufferSource) => ({
  name: 'AES-GCM',
  iv: nonce,
  // An entry can't be read under the name of another one.
  additionalData: new TextEncoder().encode(name),
});

/** Another tab may make one at the same time: the first that was stored holds. */
const provideKey = async (): Promise<CryptoKey> => {
  const stored = await inEntries('readonly', entries => answerOf<CryptoKey | undefined>(entries.get(KEY)));
  if (stored) return stored;
  const made = await crypto.subtle.generateKey({name: 'AES-GCM', length: 256}, false, ['encrypt', 'decrypt']);
  return inEntries('readwrite', async entries => {
    const known = await answerOf<CryptoKey | undefined>(entries.get(KEY));
    if (!known) entries.put(made, KEY);
    return known ?? made;
  });
};

const write = async (name: string, password: string): Promise<void> => {
  const key = await provideKey();
  const nonce = crypto.getRandomValues(new Uint8Array(12));
  const text = await crypto.subtle.encrypt(settingsFor(name, nonce), key, new TextEncoder().encode(password));
  await inEntries('readwrite', entries => answerOf(entries.put({nonce, text} satisfies Enciphered, name)));
};

const makeLastingKeychain = (): Keychain => ({
  getCredentials: async name => {
    if (localStorage.getItem(MARK) === null) return undefined;
    const [key, entry] = await inEntries('readonly', entries =>
      Promise.all([
        answerOf<CryptoKey | undefined>(entries.get(KEY)),
        answerOf<Enciphered | undefined>(entries.get(name)),
      ]),
    );
    if (!key || !entry) return undefined;
    const text = await crypto.subtle.decrypt(settingsFor(name, entry.nonce), key, entry.text);
    return {password: new TextDecoder().decode(text)};
  },

  setCredentials: async (name, _user, password) => {
    localStorage.setItem(MARK, '1');
    // A database that lost its key or its table takes nothing any more. What it held can't be read either.
    await write(name, password).catch(async () => {
      await answerOf(indexedDB.deleteDatabase(DATABASE));
      await write(name, password);
    });
  },

  removeCredentials: async name => {
    if (localStorage.getItem(MARK) === null) return;
    await inEntries('readwrite', entries => answerOf(entries.delete(name)));
  },
});

/**
 * Secrets in a browser. They are stored enciphered, under a key that the browser uses for this site and hands out to
 * nobody, not even to the page. Pages that didn't come over a safe connection get no such key: there secrets last as
 * long as the page.
 */
export const makeBrowserKeychain = (): Keychain =>
  globalThis.isSecureContext && 'indexedDB' in globalThis ? makeLastingKeychain() : makeMemoryKeychain();
