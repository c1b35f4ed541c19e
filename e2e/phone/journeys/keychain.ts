import {signInByPhone} from '../../customer';
import {journey} from '../journey';

/** The name under which the app saves the session. */
const SESSION = '@lumeco/AuthStore';

journey('a customer whose keychain is damaged signs in and stays signed in', async traveller => {
  const {allow, getPhone, os, reopen, see, start, tap} = traveller;
  // The error is also reported to the error monitor.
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

  // On iOS the keychain remains after the app is deleted. Once the app is installed again, the customer must
  // be a guest.
  if (os !== 'ios') return;
  await start({kept: {...getPhone().device.kept, stored: new Map()}});
  await see('Куда доставить?');
});
