import type {UserInfo} from '@lmco/smodule-user-info';

type NameFields = Pick<UserInfo, 'firstName' | 'lastName'>;

/** Returns a name such as "Анна И.", or null if the first or last name is missing. */
export const useUserFullName = (userInfo: NameFields | null | undefined): string | null => {
  const firstName = userInfo?.firstName?.trim();
  const lastName = userInfo?.lastName?.trim();
  return firstName && lastName ? `${firstName} ${[...lastName][0]}.` : null;
};
