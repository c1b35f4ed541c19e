import type {AppleId} from './apple.types';

const rejectAsUnsupported = () => Promise.reject(new Error('Apple’s sign-in is part of its phones'));

export const appleId: AppleId = {
  isAvailable: async () => false,
  login: rejectAsUnsupported,
  getCredentialState: rejectAsUnsupported,
};
