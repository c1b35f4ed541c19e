import {e} from '@lmco/core-runtime';
import type {AccountAddress} from './records';

export const effects = e.effects(
  {
    CHECK_LOSSES: e.payload<{readonly newChosenAddress: AccountAddress}>(),
    GET_NAVIGATION_ROUTE_EFFECT: e.payload<Readonly<Record<string, never>>>(),
  },
  'smodule-account-addresses/effects',
);

/**
 * Checks what the cart would lose at the chosen address. Responds once: with the change, the losses or a
 * failure.
 */
export const makeCheckLossesEffect = effects.CHECK_LOSSES;

/** Tells the module which screens were open when the list was opened. */
export const makeInitNavigationRouteEffect = effects.GET_NAVIGATION_ROUTE_EFFECT;
