import type {UserInfo} from '../server';

export type UserChanges = {
  readonly email: string;
  readonly firstName: string | null;
  readonly lastName: string | null;
  /** Can be set only once. */
  readonly bdate?: string;
  readonly gender?: UserInfo['gender'];
};

const withoutEmpty = <T extends object>(fields: T): Partial<T> =>
  Object.fromEntries(
    Object.entries(fields).filter(([, value]) => value !== null && value !== undefined),
  ) as Partial<T>;

/** The server replaces names and email together, so a field that isn't sent would be lost. */
export const makeSavedFields = (
  {email, firstName, lastName}: Pick<UserInfo, 'email' | 'firstName' | 'lastName'>,
  changes: Partial<UserChanges> = {},
) => {
  const {email: newEmail, ...rest} = {email, firstName, lastName, ...changes};
  return {user: {...withoutEmpty(rest), email: newEmail}};
};
