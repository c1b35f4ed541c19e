import {journey} from '../journey';
import {signInHere} from '../sign-in';

/** Makes the app's database as one that was broken off: without its table. */
const damageKeychain = () =>
  new Promise<void>((resolve, reject) => {
    const opening = indexedDB.open('@lumeco/keychain', 1);
    opening.onsuccess = () => {
      opening.result.close();
      resolve();
    };
    opening.onerror = () => reject(opening.error);
  });

journey('whoever signs in over a damaged keychain of a browser stays signed in', async traveller => {
  const {open, page, see} = traveller;
  await open();
  await page.evaluate(damageKeychain);
  await open('/profile');
  await signInHere(traveller);
  await page.reload();
  await see('+7 916 123-45-67');
});
