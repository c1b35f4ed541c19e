import type {Effects} from '@lmco/core-runtime';
import {makeDelayedDispatchEffect, none} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {EAddressSource, EShopSelectionSource} from '@lmco/smodule-analytics';
import {
  createMainPageRootTabRoutes,
  makeGoBackEffect,
  makeReplaceEffect,
  makeResetEffect,
  type NavigationRequest,
} from '@lmco/smodule-navigation';
import {publicRootApi} from '@lmco/smodule-root';
import {isStadium} from '@lmco/smodule-stadiums';
import type {MapScreenParams} from './ids';
import {makeSelection} from './selection';

/** If the map was opened from these screens, submitting returns to them. */
const SOURCES_TO_RETURN_TO: readonly (string | undefined)[] = [
  EAddressSource.cart,
  EAddressSource.checkout,
  EAddressSource.profile,
  EAddressSource.mainPage,
  EAddressSource.shopSelection,
];

/** On these screens the customer needs an address for an existing order, not to choose a store. */
const SOURCES_WITH_ORDER: readonly (string | undefined)[] = [
  EAddressSource.cart,
  EAddressSource.checkout,
  EAddressSource.profile,
];

/** Whether the map offers pickup. It does so when the customer is looking for stores. */
export const isPickupOffered = (params: MapScreenParams): boolean =>
  !params.picker &&
  params.accountAddressId === undefined &&
  !params.submitTargetScreen &&
  !SOURCES_WITH_ORDER.includes(params.analyticsParams?.source);

/** Opens the link that was interrupted by the request for an address, after this screen has closed. */
export const openInterruptedLink = ({finalRedirectDeeplink: url}: MapScreenParams): Effects => {
  if (!url) return none();
  const {moduleId, msg} = publicRootApi.openOnPress({url});
  return makeDelayedDispatchEffect(msg, moduleId, {timeMs: 0});
};

/**
 * Opens the stores with pickup near the address, on top of the screen below the map or of the main screen.
 */
export const leaveForPickup = (shipAddress: ShipAddress, {analyticsParams}: MapScreenParams): Effects => {
  const source = EShopSelectionSource.PickupButton;
  const routes = createMainPageRootTabRoutes({storeScreenParams: {shipAddress, analyticsParams: {source}}});
  return SOURCES_TO_RETURN_TO.includes(analyticsParams?.source)
    ? makeReplaceEffect(routes.at(-1) as NavigationRequest)
    : makeResetEffect({index: routes.length - 1, routes});
};

/** Leaves the map with an address: back, to the screen that asked for it, or to the stores there. */
export const leaveWithAddress = (
  shipAddress: ShipAddress,
  params: MapScreenParams,
  isDeliveryPossible: boolean,
): Effects => {
  const {submitTargetScreen: name, analyticsParams} = params;
  if (name) return makeReplaceEffect({name, params: {shipAddress}} as unknown as NavigationRequest);
  if (SOURCES_TO_RETURN_TO.includes(analyticsParams?.source)) return makeGoBackEffect();
  const {storeType, labelCode, ...selection} = makeSelection({shipAddress, params, isDeliveryPossible});
  const routes = createMainPageRootTabRoutes({
    storeType,
    labelCode,
    storeScreenParams: selection,
    isStadiumAddress: isStadium(shipAddress),
  });
  return [makeResetEffect({index: routes.length - 1, routes}), openInterruptedLink(params)];
};
