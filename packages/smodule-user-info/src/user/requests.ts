import * as z from '@lmco/core-schema';
import type {BaseApiClient} from '@lmco/smodule-http';
import {URLS} from '@lmco/smodule-http';
import type {UserInfo} from '../server';
import {UserInfoResponseSchema} from '../server';

export type UserChanges = {
  readonly email: string;
  readonly firstName: string | null;
  readonly lastName: string | null;
  /** Can be set once. */
  readonly bdate?: string;
  readonly gender?: UserInfo['gender'];
};

const withoutEmpty = <T extends object>(fields: T): Partial<T> =>
  Object.fromEntries(
    Object.entries(fields).filter(([, value]) => value !== null && value !== undefined),
  ) as Partial<T>;

const SavedUser = z.object({user: UserInfoResponseSchema});
const DeletionCode = z.object({phoneToken: z.string()});

export const initUserHandlers = (apiClient: Pick<BaseApiClient, 'put' | 'post'>) => ({
  /** Gives the customer's record as it was saved. */
  putUserInfo: async ({email, lastName, firstName, bdate, gender}: UserChanges): Promise<UserInfo> => {
    const data = {user: {...withoutEmpty({firstName, lastName, bdate, gender}), email}};
    return z.parse(SavedUser, await apiClient.put('profile', {data})).user;
  },
  /** Has the service send a code that confirms the deletion of the account; the answer goes with that code. */
  requestDeleteUserCode: async (): Promise<string> =>
    z.parse(DeletionCode, await apiClient.post(URLS.DeleteAccount())).phoneToken,
});

export type UserHandlers = ReturnType<typeof initUserHandlers>;
