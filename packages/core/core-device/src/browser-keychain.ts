import {KEYCHAIN_MARK as MARK} from './keychain-mark';
import {makeMemoryKeychain} from './memory-keychain';
import type {Keychain} from './native-packages.types';

const DATABASE = '@lumeco/keychain';
const ENTRIES = 'entries';
/**
 * Name of the entry with the encryption key. The names of secrets start with the prefix of secure storage.
 */
const KEY = 'key';

type Enciphered = {readonly nonce: BufferSource; readonly text: BufferSource};

const answerOf = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/**
 * Commits at once: if the customer leaves the page now, the value is written although no success event
 * arrives.
 */
const sendOff = <T>(request: IDBRequest<T>): Promise<T> => {
  request.transaction?.commit();
  return answerOf(request);
};

/** Resolves when the browser has written the changes. */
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
  // Binds the encrypted text to its name, so it can't be decrypted under another one.
  additionalData: new TextEncoder().encode(name),
});

/** Another tab may create a key at the same time, so the first stored key is used. */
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

/**
 * The database stays open, because opening it can take a second on a slow phone. That is too long while the
 * customer leaves the page.
 */
let vault: Vault | undefined;

const open = async (): Promise<Vault> => {
  const opening = indexedDB.open(DATABASE, 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore(ENTRIES);
  const database = await answerOf(opening);
  // Close the database if any tab wants to delete it, because the deletion waits for all connections.
  database.onversionchange = () => database.close();
  vault = {database, key: provideKey(database)};
  return vault;
};

const inVault = async <T>(work: (opened: Vault) => Promise<T>): Promise<T> => {
  const workIn = async (opened: Vault) => (await Promise.all([work(opened), opened.key]))[0];
  const workAnew = async () => workIn(await open());
  // Browsers close the database while another app is open, or when the customer clears the site data.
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
    // If the database has lost its key or table, it can't be written or read any more, so it is deleted and
    // created again.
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
 * Stores secrets in a browser. They are encrypted with a key that the browser never reveals, not even to the
 * page. Pages without HTTPS can't have such a key, so there the secrets are lost when the page closes.
 */
export const makeBrowserKeychain = (): Keychain =>
  globalThis.isSecureContext && 'indexedDB' in globalThis ? makeLastingKeychain() : makeMemoryKeychain();
