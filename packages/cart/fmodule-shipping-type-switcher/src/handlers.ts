import {CartService} from '@lmco/cart-service';
import {regEffect, stateProvider} from '@lmco/core-runtime';
import {EShippingMethodKind, noop} from '@lmco/core-utils';
import {selectStoreAfterCartMove} from '@lmco/smodule-chosen-store';
import {getCurrentOrderFromStateProvider, getLosses, syncCurrentOrder} from '@lmco/smodule-current-order';
import {shippingSwitcher} from './ids';
import {cartEffectMsgs, msgs} from './messages';

regEffect(cartEffectMsgs.findLosses, async ({data: {startedAt, address, storeId}}, dispatch) => {
  const answer = await getLosses(address, EShippingMethodKind.PICKUP, storeId).then(
    losses => (losses.length > 0 ? msgs.lossesFound(losses) : msgs.completeTransferOrder()),
    error => msgs.TRANSFER_COMPLETE({error}),
  );
  if (shippingSwitcher.read(stateProvider)?.transfer?.startedAt === startedAt) dispatch(answer);
});

regEffect(cartEffectMsgs.tryNearestPickupPoint, ({data: {retailerId, press}}, dispatch) => {
  CartService.forgetPickupPlace(retailerId);
  dispatch(msgs.PICKUP_PRESSED(press));
});

regEffect(cartEffectMsgs.reloadOrder, async ({data: {target, error}}, dispatch) => {
  await syncCurrentOrder().catch(noop);
  const isChanged = getCurrentOrderFromStateProvider(stateProvider)?.shippingMethodKind === target;
  dispatch(msgs.TRANSFER_COMPLETE(isChanged ? undefined : {error}));
});

regEffect(cartEffectMsgs.changeStore, async ({data: {storeId, shippingMethodKind, losses = []}}) => {
  if (!CartService.isEnabled) return;
  const isPickup = shippingMethodKind === EShippingMethodKind.PICKUP;
  const choice = {storeId: String(storeId), shippingMethodKind: isPickup ? 'PICKUP' : 'BY_COURIER'};
  try {
    await CartService.fetchCart();
    const cluster = CartService.getCart()?.clusters.find(
      ({specification}) => specification.storeId === choice.storeId,
    );
    // If the same choice were sent again, products that were left behind would move too.
    if (cluster?.specification.shippingMethodKind !== choice.shippingMethodKind) {
      CartService.rememberAgreedLosses(losses);
      await CartService.changeStore(choice);
    }
  } catch {
    // The order itself has the chosen delivery method. It must be chosen again only for the next order.
  }
  selectStoreAfterCartMove(storeId, isPickup);
});
