import type {EOlvaLoyaltyBalanceLoadedSource} from '@lmco/smodule-analytics';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {OLVA_LOYALTY_BALANCE_MODAL} from './ids';

export const publicOlvaLoyaltyBalanceApi = {
  /** For members: whoever isn't one is led to joining at once. */
  open: (cameFrom: EOlvaLoyaltyBalanceLoadedSource) =>
    makeNavigateEffect({name: OLVA_LOYALTY_BALANCE_MODAL, params: {flags: {cameFrom}}}),
};
