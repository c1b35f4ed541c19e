import {getDefaultScheme} from '@lmco/core-device';
import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {decodeText} from '@lmco/core-utils';
import type {AuthorizationParams} from '@lmco/fmodule-authorization';
import {isAppPlace, publicRootApi} from '@lmco/smodule-root';

/**
 * Returns the target of a link from the bank's app. Targets outside of the app are replaced by the main
 * screen.
 */
export const toTargetLink = (to: string, env: Env): string => {
  const target = decodeText(to);
  const url = /^[a-z][a-z\d+.-]*:/i.test(target) ? target : `${getDefaultScheme()}://${target}`;
  return isAppPlace(url, env) ? url : `${getDefaultScheme()}://main_page`;
};

type TargetEnv = Env<{readonly to?: string | undefined}>;

/** Marks the link as untrusted (`isOwn: false`), because anyone can create such a link. */
const makeUntrustedLink = (to: string, env: TargetEnv) => ({url: toTargetLink(to, env), isOwn: false});

/** Opens the target after the customer has confirmed their phone. */
export const openTargetAfterSignIn = (env: TargetEnv): AuthorizationParams =>
  env.flags.to
    ? {postAuthorizationInvoker: publicRootApi.openAfterSignIn(makeUntrustedLink(env.flags.to, env))}
    : {};

export const makeOpenTargetEffect = (env: TargetEnv): Effects =>
  env.flags.to ? publicRootApi.openDeepLink(makeUntrustedLink(env.flags.to, env)) : none();
