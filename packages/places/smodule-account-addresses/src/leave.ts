import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {EAddressSource, EShopSelectionSource} from '@lmco/smodule-analytics';
import {createMainPageRootTabRoutes, makeCloseScreenEffect, makeResetEffect} from '@lmco/smodule-navigation';
import {isStadium} from '@lmco/smodule-stadiums';
import {ADDRESS_LIST_SCREEN} from './ids';
import type {State} from './state';

/** If the list was opened from these screens, choosing an address returns to them. */
const SOURCES_TO_RETURN_TO: readonly (EAddressSource | undefined)[] = [
  EAddressSource.cart,
  EAddressSource.checkout,
  EAddressSource.mainPage,
  EAddressSource.shopSelection,
];

/** Leaves the list after the order has moved to the chosen address. */
export const leaveList = (
  {data: {analyticsParams, entryPointRoutes}}: State,
  {city, street, building, lat, lon}: ShipAddress,
  {currentRoute}: Pick<Env, 'currentRoute'>,
): Effects => {
  const {source} = analyticsParams;
  if (currentRoute?.name !== ADDRESS_LIST_SCREEN || source === EAddressSource.profile) return none();
  // If the app has started without an address, there is no screen below the list.
  const canGoBack = entryPointRoutes[0]?.name !== ADDRESS_LIST_SCREEN;
  if (canGoBack && SOURCES_TO_RETURN_TO.includes(source)) return makeCloseScreenEffect(ADDRESS_LIST_SCREEN);
  const storeScreenParams = {
    shipAddress: {city, street, building, lat, lon},
    analyticsParams: {source: EShopSelectionSource.AddressSelection},
  };
  const routes = createMainPageRootTabRoutes({storeScreenParams, isStadiumAddress: isStadium({lat, lon})});
  return makeResetEffect({index: routes.length - 1, routes});
};
