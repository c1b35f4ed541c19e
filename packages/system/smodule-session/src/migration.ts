import {Config} from '@lmco/core-config';
import type {PreferenceFile} from '@lmco/core-device';
import {NativePackagesPlatform} from '@lmco/core-device';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import type {Auth} from './auth';
import {getAuth} from './auth';

/** The file in which the app before this one kept its settings. */
export const XAMARIN_APP_PREFERENCES_NAME = `${Config.PREVIOUS_APP_ID}_preferences`;
export const ACCESS_TOKEN_KEY = 'AccessToken';

export const migration = async ({
  preferences,
  Auth,
}: {
  readonly preferences: PreferenceFile;
  readonly Auth: Pick<Auth, 'setSession'>;
}): Promise<void> => {
  const entries = await preferences.readAll();
  if (Object.keys(entries).length === 0) return;
  const accessToken = entries[ACCESS_TOKEN_KEY];
  // Stored here before it goes there: the customer must not lose it in between.
  if (typeof accessToken === 'string' && accessToken) await Auth.setSession({accessToken});
  preferences.removeAll().catch(() => {});
};

/** Customers of the app before this one stay signed in. */
export const createXamarinPreferencesMigration = ({Auth}: {readonly Auth: Pick<Auth, 'setSession'>}) => {
  const preferences = NativePackagesPlatform.preferenceFiles?.module.open(XAMARIN_APP_PREFERENCES_NAME);
  return async (): Promise<void> => {
    if (preferences) await migration({preferences, Auth});
  };
};

/** Runs before the first request, so that it is already the customer's. */
export const makeXamarinMigration = () => ({
  id: 'earlier-app',
  run: (resolve: () => void): void => {
    if (!Config.PREVIOUS_APP_ID) {
      resolve();
      return;
    }
    // A token that can't be taken over now is taken over by the next start.
    createXamarinPreferencesMigration({Auth: getAuth()})().catch(ErrorMonitor.captureException).then(resolve);
  },
});
