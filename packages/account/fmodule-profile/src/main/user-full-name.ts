import type {UserInfo} from '@lmco/smodule-user-info';

type Named = Pick<UserInfo, 'firstName' | 'lastName'>;

/** "Анна И.", for those who gave both names. */
export const useUserFullName = (userInfo: Named | null | undefined): string | null => {
  const firstName = userInfo?.firstName?.trim();
  const lastName = userInfo?.lastName?.trim();
  return firstName && lastName ? `${firstName} ${[...lastName][0]}.` : null;
};
