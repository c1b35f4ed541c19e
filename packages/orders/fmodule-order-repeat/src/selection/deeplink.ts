import {getSupervisor, none} from '@lmco/core-runtime';
import {ELoginSource, OrderRepeatSource} from '@lmco/smodule-analytics';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {LinkHandler} from '@lmco/smodule-root';
import {publicRootApi} from '@lmco/smodule-root';
import {LAST_COMPLETED_SHIPMENT_KEY, LINK_KIND, ORDER_SELECTABLE_REPEAT} from '../ids';
import {moduleDefinition} from './module';

export const handleDeepLinks: LinkHandler = {
  wakeUp: (env, {data: {deeplink, extra}}) => {
    const [kind, shipmentNumber = LAST_COMPLETED_SHIPMENT_KEY] = deeplink.pathFragments;
    if (kind !== LINK_KIND) return none();
    // Only signed-in customers have previous orders.
    if (!env.isAuthorized)
      return makeNavigateEffect({
        name: 'AuthorizationStack',
        params: {
          postAuthorizationInvoker: publicRootApi.openAfterSignIn({url: deeplink.deeplink, extra}),
          analyticsParams: {source: ELoginSource.AppOpened},
        },
      });
    const [instanceID, {state, dispose}] = getSupervisor().spawn(moduleDefinition, {
      shipmentNumber,
      repeatSource: 'deepLink',
      analyticsParams: {source: OrderRepeatSource.DeepLink},
    });
    if (state.get().type !== 'DISABLED')
      return makeNavigateEffect({name: ORDER_SELECTABLE_REPEAT, params: {instanceID, shipmentNumber}});
    dispose();
    return none();
  },
};
