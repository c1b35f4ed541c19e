import {createKey, deviceStore} from '@lmco/core-storage';

/** An iPhone's keychain outlives the app, and its plain store doesn't: what that one says tells installations apart. */
const MARK = createKey('hasSession');
/** Earlier versions have left no mark, but whose session it is. */
const USER_ID = createKey('userId');

const isThere = async (key: string): Promise<boolean> => (await deviceStore.getItem(key)) !== null;

export const markInstallation = (): Promise<void> | undefined =>
  process.env.EXPO_OS === 'ios' ? deviceStore.setItem(MARK, '1').catch(() => {}) : undefined;

/** Whether somebody was signed in when the app last ran: it forgets their id when they leave. */
export const hasCustomersId = (): Promise<boolean> => isThere(USER_ID).catch(() => false);

/** Whether a session in the keychain was begun in this installation of the app. */
export const isOfThisInstallation = async (): Promise<boolean> => {
  if (process.env.EXPO_OS !== 'ios') return true;
  try {
    return (await isThere(MARK)) || (await isThere(USER_ID));
  } catch {
    return true;
  }
};
