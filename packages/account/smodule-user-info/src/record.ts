import type {UserInfo} from './server';
import {EAttachedServices} from './server';

/** Being signed in with the owner group's bank means this, and nothing else. */
export const isUserAuthorizedByOlvaId = ({attachedServices}: Pick<UserInfo, 'attachedServices'>): boolean =>
  attachedServices.includes(EAttachedServices.OLVA_BANK);

export const formatPhoneNumber = (phone: string | null | undefined): string | null =>
  phone?.replace(/[- ]/g, '') || null;

export const formatUser = (userInfo: UserInfo): UserInfo => ({
  ...userInfo,
  currentPhone: formatPhoneNumber(userInfo.currentPhone),
});

const PHONE_LENGTH = 11;

/** "+79161234567" and "89161234567" read "+7 916 123-45-67"; what is too short for a phone stays as it is. */
export const makePhoneForDisplay = (phone: string): string => {
  const digits = phone.replace('+', '');
  if (digits.length < PHONE_LENGTH) return digits;
  const national = digits.replace(/^[78]/, '').replace('+', '');
  let next = 0;
  return '+7 ### ###-##-##'.replace(/#/g, () => national[next++] ?? '');
};
