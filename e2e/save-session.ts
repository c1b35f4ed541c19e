import type {Page} from 'playwright-core';
import {KEYCHAIN_MARK} from '../packages/core/core-device/src/keychain-mark';
import {CONFIG_PATH} from './server';

/** The name of the session in the keychain. */
const SESSION = '@lumeco/AuthStore';

/** Saves a session in the keychain of the page's browser, without starting the app. */
export const saveSession = async (page: Page, accessToken: string) => {
  // A page of the app's origin that runs no code of the app.
  await page.goto(CONFIG_PATH);
  await page.evaluate(
    async ([mark, name, text]) => {
      localStorage.setItem(mark, '1');
      const key = await crypto.subtle.generateKey({name: 'AES-GCM', length: 256}, false, [
        'encrypt',
        'decrypt',
      ]);
      const bytes = (value: string) => new TextEncoder().encode(value);
      const nonce = crypto.getRandomValues(new Uint8Array(12));
      const cipher = {name: 'AES-GCM', iv: nonce, additionalData: bytes(name)};
      const entry = {nonce, text: await crypto.subtle.encrypt(cipher, key, bytes(text))};
      await new Promise<void>((resolve, reject) => {
        const opening = indexedDB.open('@lumeco/keychain', 1);
        opening.onupgradeneeded = () => opening.result.createObjectStore('entries');
        opening.onerror = () => reject(opening.error);
        opening.onsuccess = () => {
          const writing = opening.result.transaction('entries', 'readwrite');
          writing.objectStore('entries').put(key, 'key');
          writing.objectStore('entries').put(entry, name);
          writing.onabort = () => reject(writing.error);
          writing.oncomplete = () => {
            opening.result.close();
            resolve();
          };
        };
      });
    },
    [KEYCHAIN_MARK, SESSION, JSON.stringify({accessToken})] as const,
  );
};
