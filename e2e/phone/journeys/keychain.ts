import {signInByPhone} from '../../customer';
import {journey} from '../journey';

/** Under which the app keeps the session. */
const SESSION = '@lumeco/AuthStore';

journey('whoever signs in over a damaged keychain stays signed in', async traveller => {
  const {allow, getPhone, os, reopen, see, start, tap} = traveller;
  // The error monitor hears of it.
  allow(/Decryption failed/);
  const {credentials} = (await start()).device.kept;
  credentials.set(SESSION, 'damaged');
  await tap('Профиль');
  await signInByPhone(traveller);
  if (credentials.size !== 1) throw new Error(`The session is kept as ${[...credentials.keys()]}`);
  await reopen();
  await tap('Профиль');
  await see('+7 916 123-45-67');

  await tap('Оценить приложение');
  if (!/market:|itms-apps:/.test(await getPhone().outside())) throw new Error('That is no page of a store');

  // An iPhone's keychain outlives the app. Whoever installs it anew begins as a guest.
  if (os !== 'ios') return;
  await start({kept: {...getPhone().device.kept, stored: new Map()}});
  await see('Куда доставить?');
});
