import type {Effects, Env} from '@lmco/core-runtime';
import {makeDispatchEffect, none} from '@lmco/core-runtime';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import type {NavigationRequest} from '@lmco/smodule-navigation';
import {hasMainPages, makeNavigateEffect, makeResetEffect, storeScreenName} from '@lmco/smodule-navigation';
import {isChoosingAddress} from './coordinate';
import {instanceModuleId} from './ids';
import {makeHandleStartupMsg} from './messages';

type LinkEnv = Pick<Env, 'state' | 'navigationRootState'>;

/**
 * Offers depend on the address, so the startup asks for it if none is known. If the customer is being asked
 * already, nothing happens, because they would lose what they have typed.
 */
export const makeAskForAddressEffect = (env: LinkEnv): Effects =>
  getLastShippingAddress(env) || isChoosingAddress(env)
    ? none()
    : makeDispatchEffect(makeHandleStartupMsg(), instanceModuleId);

/** Opens the screen that a link leads to. If the link opened the app, the main screen is added below it. */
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
