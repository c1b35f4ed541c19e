import {none} from '@lmco/core-runtime';
import {getLastShipAddressFromEnv} from '@lmco/smodule-chosen-store';
import type {LinkHandler} from '@lmco/smodule-root';
import {makeAskForAddressEffect} from '@lmco/smodule-startup';
import {LINK_KIND, PreAssembledCart} from './ids';
import {msgs} from './messages';

export const handleDeeplinks: LinkHandler = {
  wakeUp: (env, {data: {deeplink}}) => {
    const {retailerId} = deeplink.query;
    if (deeplink.pathFragments[0] !== LINK_KIND || !retailerId) return none();
    if (!getLastShipAddressFromEnv(env)) return makeAskForAddressEffect(env);
    void PreAssembledCart.spawn({retailerId, isFromDeeplink: true}).then(([instanceId]) =>
      PreAssembledCart.dispatch(msgs.navigateToPreAssembledCartModalWithHomePage(), instanceId),
    );
    return none();
  },
};
