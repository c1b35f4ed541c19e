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

journey('a customer who signs in with a damaged browser keychain stays signed in', async customer => {
  const {open, page, see} = customer;
  await open();
  await page.evaluate(damageKeychain);
  await open('/profile');
  await signInFromProfile(customer);
  await page.reload();
  await see('+7 916 123-45-67');
});
