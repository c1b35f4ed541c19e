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

/** Whoever leaves the page with the last letter hears no answer any more: it is written all the same. */
const sendOff = <T>(request: IDBRequest<T>): Promise<T> => {
  request.transaction?.commit();
  return answerOf(request);
};

/** Ends when the browser has written what the work changed. */
const inEntries = async <T>(
  database: IDBDatabase,
  mode: IDBTransactionMode,
  work: (entries: IDBObjectStore) => Promise<T>,
): Promise<T> => {
  const transaction = database.transaction(ENTRIES, mode);
  const written = new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
  });
  const [result] = await Promise.all([work(transaction.objectStore(ENTRIES)), written]);
  return result;
};

const settingsFor = (name: string, nonce: BufferSource) => ({
  name: 'AES-GCM',
  iv: nonce,
  // An entry can't be read under the name of another one.
  additionalData: new TextEncoder().encode(name),
});

/** Another tab may make one at the same time: the first that was stored holds. */
const provideKey = async (database: IDBDatabase): Promise<CryptoKey> => {
  const stored = await inEntries(database, 'readonly', entries =>
    answerOf<CryptoKey | undefined>(entries.get(KEY)),
  );
  if (stored) return stored;
  const made = await crypto.subtle.generateKey({name: 'AES-GCM', length: 256}, false, ['encrypt', 'decrypt']);
  return inEntries(database, 'readwrite', async entries => {
    const known = await answerOf<CryptoKey | undefined>(entries.get(KEY));
    if (!known) entries.put(made, KEY);
    return known ?? made;
  });
};

type Vault = {readonly database: IDBDatabase; readonly key: Promise<CryptoKey>};

/** It stays open: a busy phone takes a second to open it, which a page that is left doesn't have. */
let vault: Vault | undefined;

const open = async (): Promise<Vault> => {
  const opening = indexedDB.open(DATABASE, 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore(ENTRIES);
  const database = await answerOf(opening);
  // Whoever deletes it, in another tab too, waits until all have closed it.
  database.onversionchange = () => database.close();
  vault = {database, key: provideKey(database)};
  return vault;
};

const inVault = async <T>(work: (opened: Vault) => Promise<T>): Promise<T> => {
  const workIn = async (opened: Vault) => (await Promise.all([work(opened), opened.key]))[0];
  const workAnew = async () => workIn(await open());
  // Browsers close it behind another app, or where the customer empties their stores.
  return vault ? workIn(vault).catch(workAnew) : workAnew();
};

const write = (name: string, password: string): Promise<void> =>
  inVault(async ({database, key}) => {
    const nonce = crypto.getRandomValues(new Uint8Array(12));
    const bytes = new TextEncoder().encode(password);
    const text = await crypto.subtle.encrypt(settingsFor(name, nonce), await key, bytes);
    const entry: Enciphered = {nonce, text};
    await inEntries(database, 'readwrite', entries => sendOff(entries.put(entry, name)));
  });

const makeLastingKeychain = (): Keychain => ({
  getCredentials: async name => {
    if (localStorage.getItem(MARK) === null) return undefined;
    return inVault(async ({database, key}) => {
      const entry = await inEntries(database, 'readonly', entries =>
        answerOf<Enciphered | undefined>(entries.get(name)),
      );
      if (!entry) return undefined;
      const text = await crypto.subtle.decrypt(settingsFor(name, entry.nonce), await key, entry.text);
      return {password: new TextDecoder().decode(text)};
    });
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
    await inVault(({database}) => inEntries(database, 'readwrite', entries => sendOff(entries.delete(name))));
  },
});

/**
 * Secrets in a browser. They are stored enciphered, under a key that the browser uses for this site and hands out to
 * nobody, not even to the page. Pages that didn't come over a safe connection get no such key: there secrets last as
 * long as the page.
 */
export const makeBrowserKeychain = (): Keychain =>
  globalThis.isSecureContext && 'indexedDB' in globalThis ? makeLastingKeychain() : makeMemoryKeychain();
