import type {Keychain} from './native-packages.types';

/** Used if the browser has no secure storage: the secrets are lost when the page closes. */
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
