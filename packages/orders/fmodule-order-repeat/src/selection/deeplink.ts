import {getSupervisor, none} from '@lmco/core-runtime';
import {OrderRepeatSource} from '@lmco/smodule-analytics';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {LinkHandler} from '@lmco/smodule-root';
import {LAST_COMPLETED_SHIPMENT_KEY, LINK_KIND, ORDER_SELECTABLE_REPEAT} from '../ids';
import {moduleDefinition} from './module';

export const handleDeepLinks: LinkHandler = {
  wakeUp: (_, {data: {deeplink}}) => {
    const [kind, shipmentNumber = LAST_COMPLETED_SHIPMENT_KEY] = deeplink.pathFragments;
    if (kind !== LINK_KIND) return none();
    const [instanceID, {state, dispose}] = getSupervisor().spawn(moduleDefinition, {
      shipmentNumber,
      repeatSource: 'deepLink',
      analyticsParams: {source: OrderRepeatSource.DeepLink},
    });
    if (state.get().type !== 'DISABLED')
      return makeNavigateEffect({name: ORDER_SELECTABLE_REPEAT, params: {instanceID}});
    dispose();
    return none();
  },
};
