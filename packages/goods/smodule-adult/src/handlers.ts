import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {orderLines, watchShipAddress} from '@lmco/smodule-current-order';
import {runAdultModuleCallback, setAdultModuleCallback} from './callback';
import {effects} from './effects';
import {msgs} from './messages';

regEffect(effects.runCallback, runAdultModuleCallback);
regEffect(effects.forgetCallback, () => setAdultModuleCallback(undefined));

regEffect(effects.followPlace, (_, dispatch, addOnDispose) => {
  const tell = () => dispatch(msgs.placeChanged());
  addOnDispose(watchShipAddress(tell));
  addOnDispose(
    CartService.isEnabled
      ? CartService.createSubscriptionToCartWasUpdatedEvent(tell)
      : orderLines.watch(tell),
  );
  tell();
});
