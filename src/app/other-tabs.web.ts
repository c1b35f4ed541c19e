import {CartService} from '@lmco/cart-service';
import {watchAppState} from '@lmco/core-device';
import {provideEnv} from '@lmco/core-runtime';
import {isChoosingAddress} from '@lmco/smodule-startup';

/** Whether the customer must choose a first address, and has opened nothing above that screen. */
const isAskingForAddress = (): boolean => {
  const env = provideEnv('other-tabs', undefined);
  return isChoosingAddress(env) && env.navigationRootState?.routes.length === 1;
};

// The customer may have chosen the address in another tab, or on a page from which the browser's "back" button
// restores this one as it was. A reload can't interrupt an order here, because there is none without an address.
watchAppState(async ({next}) => {
  // Without a connection, the reload would end on the browser's own error page.
  if (next !== 'active' || !navigator.onLine || !isAskingForAddress()) return;
  if (CartService.isEnabled && (await CartService.hasStoredAddress())) window.location.reload();
});
