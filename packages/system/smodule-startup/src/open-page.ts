import type {Effects, Env} from '@lmco/core-runtime';
import {makeDispatchEffect, none} from '@lmco/core-runtime';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import type {NavigationRequest} from '@lmco/smodule-navigation';
import {hasMainPages, makeNavigateEffect, makeResetEffect, storeScreenName} from '@lmco/smodule-navigation';
import {isAskedForAddress} from './coordinate';
import {instanceModuleId} from './ids';
import {makeHandleStartupMsg} from './messages';

type LinkEnv = Pick<Env, 'state' | 'navigationRootState'>;

/**
 * Offers are those of a place: where none is known, the start asks for it first. Who is asked already must not lose what they
 * have typed.
 */
export const makeAskForAddressEffect = (env: LinkEnv): Effects =>
  getLastShippingAddress(env) || isAskedForAddress(env)
    ? none()
    : makeDispatchEffect(makeHandleStartupMsg(), instanceModuleId);

/** Opens a page to which a link leads. One that opened the app finds the main page under it. */
export const makeOpenPageEffect = (env: LinkEnv, request: NavigationRequest): Effects => {
  if (!getLastShippingAddress(env)) return makeAskForAddressEffect(env);
  const {name, key, params} = request;
  return hasMainPages(env.navigationRootState)
    ? makeNavigateEffect(request)
    : makeResetEffect({
        index: 1,
        routes: [{name: storeScreenName}, {name, key, params} as never],
      });
};
