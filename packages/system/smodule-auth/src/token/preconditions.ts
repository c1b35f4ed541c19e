import {NativePackagesPlatform} from '@lmco/core-device';
import {provideEnv} from '@lmco/core-runtime';
import {createKey} from '@lmco/core-storage';
import {beginClearing} from './clearing';
import {getInstallationId} from './installation';

/** Key of the token in the keychain. */
export const AUTH_STORE = 'AuthStore';

const signInForTest = async (): Promise<void> => {
  const {IS_AUTOTEST, IS_DEV_ENV} = provideEnv('preconditions', undefined).config;
  // In a customer's app, launch arguments must not sign anybody in.
  if (!IS_AUTOTEST && !IS_DEV_ENV) return;
  const {launchArguments, keychain} = NativePackagesPlatform;
  const accessToken = launchArguments?.module.value()?.inner?.useMockIsAuth;
  if (!accessToken) return;
  const key = createKey(AUTH_STORE);
  const testSession = JSON.stringify({accessToken, installationId: getInstallationId()});
  const stored = await keychain?.module.getCredentials(key);
  if (stored && stored.password !== testSession) await beginClearing();
  await keychain?.module.setCredentials(key, '-', testSession);
};

/** Startup step that lets automated tests start the app signed in. */
export const makeSetupAuthPreconditions = () => ({
  id: 'preconditions',
  run: (resolve: () => void): void => {
    signInForTest().then(resolve, resolve);
  },
});
