import {KEYCHAIN_MARK} from '../../packages/core/core-device/src/keychain-mark';
import {journey} from '../journey';
import {signInFromProfile} from '../sign-in';

/** Creates the app's database without its table, as if creating it had been interrupted. */
const damageKeychain = () =>
  new Promise<void>((resolve, reject) => {
    const opening = indexedDB.open('@lumeco/keychain', 1);
    opening.onsuccess = () => {
      opening.result.close();
      resolve();
    };
    opening.onerror = () => reject(opening.error);
  });

/** Makes the page's storage full: values can only be replaced by others that are not longer. */
const fillStorage = () => {
  const {setItem} = Storage.prototype;
  Storage.prototype.setItem = function (key, value) {
    if (value.length > (this.getItem(key)?.length ?? -1))
      throw new DOMException(`Setting the value of '${key}' exceeded the quota`, 'QuotaExceededError');
    setItem.call(this, key, value);
  };
};

journey('a customer who signs in with a damaged browser keychain stays signed in', async customer => {
  const {open, page, see} = customer;
  await open();
  await page.evaluate(damageKeychain);
  await open('/profile');
  await signInFromProfile(customer);
  await page.reload();
  await see('+7 916 123-45-67');
});

journey('a customer who signs in while the browser’s storage is full stays signed in', async customer => {
  const {allowErrors, open, page, see} = customer;
  // Data that can't be saved is reported. But each part of the app must load, even if that can't be noted.
  allowErrors(/^(?!.*kept_code).*exceeded the quota/);
  await open('/profile');
  await see('Войти');
  await page.evaluate(fillStorage);
  await signInFromProfile(customer);
  await page.addInitScript(fillStorage);
  await page.reload();
  await see('+7 916 123-45-67');
  // The storage was already full when the app wanted to note whether there is a session.
  await page.evaluate(mark => localStorage.removeItem(mark), KEYCHAIN_MARK);
  await page.reload();
  await see('+7 916 123-45-67');
});
