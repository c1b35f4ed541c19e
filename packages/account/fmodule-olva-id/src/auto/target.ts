import {getDefaultScheme} from '@lmco/core-device';
import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {decodeText} from '@lmco/core-utils';
import {isAppPlace, publicRootApi} from '@lmco/smodule-root';

/** Where a link of the bank's app leads: to a place of the app, and to the main page in place of any other one. */
export const toTargetLink = (to: string, env: Env): string => {
  const target = decodeText(to);
  const url = /^[a-z][a-z\d+.-]*:/i.test(target) ? target : `${getDefaultScheme()}://${target}`;
  return isAppPlace(url, env) ? url : `${getDefaultScheme()}://main_page`;
};

export const makeOpenTargetEffect = (env: Env<{readonly to?: string | undefined}>): Effects =>
  env.flags.to ? publicRootApi.openDeepLink({url: toTargetLink(env.flags.to, env)}) : none();
