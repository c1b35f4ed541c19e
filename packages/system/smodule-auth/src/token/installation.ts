import {createKey, deviceStore} from '@lmco/core-storage';

/**
 * On an iPhone, the keychain survives when the app is deleted, but the unencrypted storage doesn't. So this
 * key tells whether a session belongs to the current installation.
 */
const HAS_SESSION_KEY = createKey('hasSession');
/** Earlier versions stored the customer's id, but no `HAS_SESSION_KEY`. */
const USER_ID_KEY = createKey('userId');

const isStored = async (key: string): Promise<boolean> => (await deviceStore.getItem(key)) !== null;

export const markInstallation = (): Promise<void> | undefined =>
  process.env.EXPO_OS === 'ios' ? deviceStore.setItem(HAS_SESSION_KEY, '1').catch(() => {}) : undefined;

/** Whether a customer was signed in when the app last ran. Their id is deleted when they sign out. */
export const wasCustomerSignedIn = (): Promise<boolean> => isStored(USER_ID_KEY).catch(() => false);

/** Whether the session in the keychain was started by this installation of the app. */
export const isSessionOfThisInstallation = async (): Promise<boolean> => {
  if (process.env.EXPO_OS !== 'ios') return true;
  try {
    return (await isStored(HAS_SESSION_KEY)) || (await isStored(USER_ID_KEY));
  } catch {
    return true;
  }
};
