import type {Effects, Env} from '@lmco/core-runtime';
import {getLastShipAddressFromEnv} from '@lmco/smodule-chosen-store';
import type {ScreenName} from '@lmco/smodule-navigation';
import {INITIAL_SCREEN, makeCloseScreenEffect, makeResetEffect} from '@lmco/smodule-navigation';

/** Closes the slides. Customers without an address go to the initial screen, which asks for one. */
export const makeCloseModalEffects = (env: Env, screen: ScreenName): Effects =>
  getLastShipAddressFromEnv(env)
    ? makeCloseScreenEffect(screen)
    : makeResetEffect({index: 0, routes: [{name: INITIAL_SCREEN}]});
