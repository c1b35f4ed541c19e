import {createKey, deviceStore} from '@lmco/core-storage';

/**
 * On an iPhone, the keychain survives when the app is deleted, but the unencrypted storage doesn't. So this
 * key tells whether a session belongs to the current installation.
 */
const MARK = createKey('hasSession');
/** Earlier versions stored the customer's id, but no `MARK`. */
const USER_ID = createKey('userId');

const isThere = async (key: string): Promise<boolean> => (await deviceStore.getItem(key)) !== null;

export const markInstallation = (): Promise<void> | undefined =>
  process.env.EXPO_OS === 'ios' ? deviceStore.setItem(MARK, '1').catch(() => {}) : undefined;

/** Whether a customer was signed in when the app last ran. Their id is deleted when they sign out. */
export const hasCustomersId = (): Promise<boolean> => isThere(USER_ID).catch(() => false);

/** Whether the session in the keychain was started by this installation of the app. */
export const isOfThisInstallation = async (): Promise<boolean> => {
  if (process.env.EXPO_OS !== 'ios') return true;
  try {
    return (await isThere(MARK)) || (await isThere(USER_ID));
  } catch {
    return true;
  }
};
