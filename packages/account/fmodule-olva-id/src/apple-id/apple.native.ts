import type {AppleId} from './apple.types';

const load = () => import('expo-apple-authentication');

export const appleId: AppleId = {
  isAvailable: async () => (await load()).isAvailableAsync(),
  login: async () => {
    const {signInAsync, AppleAuthenticationScope} = await load();
    return signInAsync({
      requestedScopes: [AppleAuthenticationScope.FULL_NAME, AppleAuthenticationScope.EMAIL],
    });
  },
  getCredentialState: async user => {
    const {getCredentialStateAsync, AppleAuthenticationCredentialState} = await load();
    return AppleAuthenticationCredentialState[await getCredentialStateAsync(user)].toLowerCase();
  },
};
