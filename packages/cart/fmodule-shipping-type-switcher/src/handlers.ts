import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {followCartToStore} from '@lmco/smodule-chosen-store';
import {cartEffectMsgs} from './messages';

regEffect(cartEffectMsgs.changeStore, async ({data: {storeId, shippingMethodKind}}) => {
  if (!CartService.isEnabled) return;
  const isPickup = shippingMethodKind === EShippingMethodKind.PICKUP;
  await CartService.changeStore({
    storeId: String(storeId),
    shippingMethodKind: isPickup ? 'PICKUP' : 'BY_COURIER',
  }).catch(() => {
    // The order itself goes the chosen way. Only the next one has to be told again.
  });
  followCartToStore(storeId, isPickup);
});

regEffect(cartEffectMsgs.awaitWrites, async ({data: {resultMsg}}, dispatch) => {
  const ok = await CartService.getBatchItemsResult().then(
    ({errors}) => errors.length === 0,
    () => false,
  );
  dispatch({type: resultMsg, data: {ok}});
});
