import type {Keychain} from './native-packages.types';

/** For where no safe place is: secrets last as long as the page. */
export const makeMemoryKeychain = (): Keychain => {
  const entries = new Map<string, string>();
  return {
    getCredentials: async key => {
      const password = entries.get(key);
      return password === undefined ? undefined : {password};
    },
    setCredentials: async (key, _user, password) => void entries.set(key, password),
    removeCredentials: async key => void entries.delete(key),
  };
};
