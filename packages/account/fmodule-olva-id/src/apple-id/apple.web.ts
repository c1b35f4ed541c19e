import type {AppleId} from './apple.types';

const refuse = () => Promise.reject(new Error('Apple’s sign-in is part of its phones'));

export const appleId: AppleId = {
  isAvailable: async () => false,
  login: refuse,
  getCredentialState: refuse,
};
