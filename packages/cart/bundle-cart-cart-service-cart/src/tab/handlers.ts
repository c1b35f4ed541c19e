import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {PickupPointStoresModule} from '@lmco/smodule-pickup-points';
import type {StoreChanged} from './messages';
import {tabEffects} from './messages';
import {getKindByIdx} from './shipping-method';

regEffect(tabEffects.makeSelectStore, async ({data: {storeId, selectedTabIdx, resultMsg}}, dispatch) => {
  const data = await CartService.changeStore({
    storeId,
    shippingMethodKind: getKindByIdx(selectedTabIdx),
  }).then(
    (): StoreChanged => ({isError: false}),
    (): StoreChanged => ({isError: true}),
  );
  dispatch({type: resultMsg, data});
});

regEffect(tabEffects.followPickupPoints, ({data: subscriber}, _, addOnDispose) => {
  PickupPointStoresModule.shared.subscribe(subscriber);
  addOnDispose(() => PickupPointStoresModule.shared.unsubscribe(subscriber.moduleId));
});
