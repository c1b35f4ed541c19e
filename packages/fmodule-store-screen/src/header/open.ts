/*
 * Turns presses in the page header into effects that lead to the address, the profile or the
 * search. The functions navigate nowhere themselves: they read the sign-in and the last address
 * from `env` and return an effect for the caller to run.
 */
import type {Effects, Env} from '@lmco/core-runtime';
import {EAddressSource} from '@lmco/smodule-analytics';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {EScreens, makeNavigateEffect, wayTo} from '@lmco/smodule-navigation';
import {makeSnackbarShowEffect} from '@lmco/smodule-snackbar';
import {t} from './texts';

const analyticsParams = {source: EAddressSource.mainPage};

/** Customers choose among their addresses, guests on the map. Both come back here. */
export const openAddress = (env: Env): Effects =>
  env.isAuthorized
    ? makeNavigateEffect({name: 'ACCOUNT_ADDRESS_LIST_SCREEN', params: {analyticsParams}})
    : makeNavigateEffect({
        name: 'MapScreen',
        params: {
          showBackButton: true,
          analyticsParams,
          shipAddress: getLastShippingAddress(env) ?? undefined,
        },
      });

export const openProfile = (): Effects => makeNavigateEffect(wayTo(EScreens.PROFILE_SCREEN)!);

/**
 * `wayTo` gives nothing if the app has no such screen; the customer then gets a message instead of
 * a dead press.
 */
export const openMultiRetailerSearch = (env: Env): Effects =>
  wayTo('MultiRetailSearch')
    ? makeNavigateEffect({
        name: 'MultiRetailSearch',
        params: {shipAddress: getLastShippingAddress(env), source: EAddressSource.mainPage},
      })
    : makeSnackbarShowEffect({text: t('searchSoon')});
