import type {UserInfo} from './server';
import {EAttachedServices} from './server';

/** Whether the bank's id is linked to the profile. There is no other sign for it. */
export const isUserAuthorizedByOlvaId = ({attachedServices}: Pick<UserInfo, 'attachedServices'>): boolean =>
  attachedServices.includes(EAttachedServices.OLVA_BANK);

export const formatPhoneNumber = (phone: string | null | undefined): string | null =>
  phone?.replace(/[- ]/g, '') || null;

export const formatUser = (userInfo: UserInfo): UserInfo => ({
  ...userInfo,
  currentPhone: formatPhoneNumber(userInfo.currentPhone),
});

const PHONE_LENGTH = 11;

/**
 * Formats "+79161234567" and "89161234567" as "+7 916 123-45-67". A text too short for a phone number is
 * returned without "+".
 */
export const makePhoneForDisplay = (phone: string): string => {
  const digits = phone.replace('+', '');
  if (digits.length < PHONE_LENGTH) return digits;
  const national = digits.replace(/^[78]/, '').replace('+', '');
  let next = 0;
  return '+7 ### ###-##-##'.replace(/#/g, () => national[next++] ?? '');
};
