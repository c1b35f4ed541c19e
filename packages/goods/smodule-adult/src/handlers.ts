import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {orderLines, watchShipAddress} from '@lmco/smodule-current-order';
import {runAdultModuleCallback, setAdultModuleCallback} from './callback';
import {effects} from './effects';
import {msgs} from './messages';

regEffect(effects.runCallback, runAdultModuleCallback);
regEffect(effects.clearCallback, () => setAdultModuleCallback(undefined));

regEffect(effects.watchAddress, (_, dispatch, addOnDispose) => {
  const notifyAddressChanged = () => dispatch(msgs.addressChanged());
  addOnDispose(watchShipAddress(notifyAddressChanged));
  addOnDispose(
    CartService.isEnabled
      ? CartService.createSubscriptionToCartWasUpdatedEvent(notifyAddressChanged)
      : orderLines.subscribeToPacks(notifyAddressChanged),
  );
  notifyAddressChanged();
});
