import {none} from '@lmco/core-runtime';
import type {LinkHandler} from '@lmco/smodule-root';
import {SHARE_CART_DEEPLINK} from './ids';
import {ShareCartModule} from './share-cart-module';

export const deeplinkHandler: LinkHandler = {
  wakeUp: (_env, {data: {deeplink}}) => {
    const [kind, uuid] = deeplink.pathFragments;
    if (kind === SHARE_CART_DEEPLINK && uuid) ShareCartModule.shared.handleDeeplink(uuid);
    return none();
  },
};
