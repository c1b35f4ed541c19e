import {getDefaultScheme} from '@lmco/core-device';
import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {decodeText} from '@lmco/core-utils';
import type {AuthorizationParams} from '@lmco/fmodule-authorization';
import {isAppPlace, publicRootApi} from '@lmco/smodule-root';

/** Where a link of the bank's app leads: to a place of the app, and to the main page in place of any other one. */
export const toTargetLink = (to: string, env: Env): string => {
  const target = decodeText(to);
  const url = /^[a-z][a-z\d+.-]*:/i.test(target) ? target : `${getDefaultScheme()}://${target}`;
  return isAppPlace(url, env) ? url : `${getDefaultScheme()}://main_page`;
};

type TargetEnv = Env<{readonly to?: string | undefined}>;

/** Anybody can write such a link, and so its target. */
const readTarget = (to: string, env: TargetEnv) => ({url: toTargetLink(to, env), isOwn: false});

/** For a customer whose phone is asked for first. */
export const openTargetAfterSignIn = (env: TargetEnv): AuthorizationParams =>
  env.flags.to
    ? {postAuthorizationInvoker: publicRootApi.openAfterSignIn(readTarget(env.flags.to, env))}
    : {};

export const makeOpenTargetEffect = (env: TargetEnv): Effects =>
  env.flags.to ? publicRootApi.openDeepLink(readTarget(env.flags.to, env)) : none();
