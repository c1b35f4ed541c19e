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

/** From these the customer only looked in to change the address, and goes on where they were. */
const GO_BACK_TO: readonly (string | undefined)[] = [
  EAddressSource.cart,
  EAddressSource.checkout,
  EAddressSource.profile,
  EAddressSource.mainPage,
  EAddressSource.shopSelection,
];

/** Here they need an address for what they order already, not for choosing a shop. */
const IN_ORDER: readonly (string | undefined)[] = [
  EAddressSource.cart,
  EAddressSource.checkout,
  EAddressSource.profile,
];

/** Who looks for shops may also look for those to collect from. */
export const isPickupOffered = (params: MapScreenParams): boolean =>
  !params.picker &&
  params.accountAddressId === undefined &&
  !params.submitTargetScreen &&
  !IN_ORDER.includes(params.analyticsParams?.source);

/** To where the customer was on the way when they were asked for an address, once this page has gone. */
export const goOn = ({finalRedirectDeeplink: url}: MapScreenParams): Effects => {
  if (!url) return none();
  const {moduleId, msg} = publicRootApi.openOnPress({url});
  return makeDelayedDispatchEffect(msg, moduleId, {timeMs: 0});
};

/** To the shops near the address where orders can be collected: over the page that the map lies on, or the main page. */
export const leaveForPickup = (shipAddress: ShipAddress, {analyticsParams}: MapScreenParams): Effects => {
  const source = EShopSelectionSource.PickupButton;
  const routes = createMainPageRootTabRoutes({storeScreenParams: {shipAddress, analyticsParams: {source}}});
  return GO_BACK_TO.includes(analyticsParams?.source)
    ? makeReplaceEffect(routes.at(-1) as NavigationRequest)
    : makeResetEffect({index: routes.length - 1, routes});
};

/** Where the customer goes with the address: back, to the screen that asked for it, or to the shops there. */
export const leaveWithAddress = (
  shipAddress: ShipAddress,
  params: MapScreenParams,
  isDeliveryPossible: boolean,
): Effects => {
  const {submitTargetScreen: name, analyticsParams} = params;
  if (name) return makeReplaceEffect({name, params: {shipAddress}} as unknown as NavigationRequest);
  if (GO_BACK_TO.includes(analyticsParams?.source)) return makeGoBackEffect();
  const {storeType, labelCode, ...selection} = makeSelection({shipAddress, params, isDeliveryPossible});
  const routes = createMainPageRootTabRoutes({
    storeType,
    labelCode,
    storeScreenParams: selection,
    isStadiumAddress: isStadium(shipAddress),
  });
  return [makeResetEffect({index: routes.length - 1, routes}), goOn(params)];
};
