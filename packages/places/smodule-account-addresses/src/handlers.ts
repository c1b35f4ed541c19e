import {CartService} from '@lmco/cart-service';
import {provideEnv, regEffect} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getCurrentOrderFromEnv, getLosses} from '@lmco/smodule-current-order';
import {navigationService} from '@lmco/smodule-navigation';
import {effects} from './effects';
import {makeChangeAddress, makeSetEntryPointNavigationRoute, msgs} from './messages';
import {countLossesProducts, readRetailersOfGoods} from './order';
import {convertAddressToShipAddress} from './records';

regEffect(effects.CHECK_LOSSES, async ({data: {newChosenAddress: address}}, dispatch, _, instanceId) => {
  const place = convertAddressToShipAddress(address);
  if (!place) return dispatch(msgs.LOSSES_FAILED({address}));
  const order = getCurrentOrderFromEnv(provideEnv(instanceId, undefined));
  // A cart can contain goods for delivery and for pickup. A new address only affects those for delivery.
  const kind = CartService.isEnabled ? undefined : order?.shippingMethodKind;
  try {
    const lost = await getLosses(
      place,
      (kind as EShippingMethodKind | undefined) ?? EShippingMethodKind.COURIER,
    );
    const retailerIds = readRetailersOfGoods(order);
    return dispatch(
      countLossesProducts(lost) === 0 || CartService.hasAgreedToLosses(lost)
        ? makeChangeAddress(address)
        : msgs.CHECK_LOSSES({address, lost, retailerIds}),
    );
  } catch {
    return dispatch(msgs.LOSSES_FAILED({address}));
  }
});

regEffect(effects.GET_NAVIGATION_ROUTE_EFFECT, (_, dispatch) =>
  dispatch(makeSetEntryPointNavigationRoute({routes: navigationService.getRootState()?.routes ?? []})),
);
