import type {Env} from '@lmco/core-runtime';
import {getUserIdFromEnv} from '@lmco/smodule-auth';
import type {UserInfo} from '@lmco/smodule-user-info';
import {getUserInfoReadyFromEnvOptional} from '@lmco/smodule-user-info';

type FromEnv = Pick<Env, 'state'>;

/** Returns `null` until the customer's data is loaded. */
export const getUserInfo = (env: FromEnv): UserInfo | null =>
  getUserInfoReadyFromEnvOptional(env)?.data.userInfo ?? null;

export const getCurrentUserId = (env: FromEnv): string => getUserIdFromEnv(env) ?? '';
