import {Config} from '@lmco/core-config';
import type {PreferenceFile} from '@lmco/core-device';
import {NativePackagesPlatform} from '@lmco/core-device';
import type {Auth} from './auth';
import {getAuth} from './auth';

/** The file in which the previous app stored its settings. */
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
  // Stored here before it is removed there, because the customer must not lose it in between.
  if (typeof accessToken === 'string' && accessToken) await Auth.setSession({accessToken});
  preferences.removeAll().catch(() => {});
};

/** Keeps customers of the previous app signed in. */
export const createXamarinPreferencesMigration = ({Auth}: {readonly Auth: Pick<Auth, 'setSession'>}) => {
  const preferences = NativePackagesPlatform.preferenceFiles?.module.open(XAMARIN_APP_PREFERENCES_NAME);
  return async (): Promise<void> => {
    if (preferences) await migration({preferences, Auth});
  };
};

/** Takes over the session of the previous app. */
export const migrateSession = (): Promise<void> => createXamarinPreferencesMigration({Auth: getAuth()})();
