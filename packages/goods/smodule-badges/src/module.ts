import {envWith} from '@lmco/core-runtime';
import {getChosenStoreFromEnv} from '@lmco/smodule-chosen-store';
import {DISABLE_ALL_OLVA, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {Flags} from './ids';
import {badges} from './ids';
import {type BadgesEnv, init, onDispose, update} from './update';

export const moduleDefinition = badges.define({
  init,
  update,
  onDispose,
  provideEnv: envWith<Pick<BadgesEnv, 'tenant' | 'storeId' | 'retailerId' | 'isOlvaDisabled'>, Flags>({
    tenant: 'lumeco',
    get isOlvaDisabled() {
      return publicFeatureFlagsApi.getFeatureState(DISABLE_ALL_OLVA).first.enabled;
    },
    get storeId() {
      return getChosenStoreFromEnv(this)?.serverId;
    },
    get retailerId() {
      const retailer = getChosenStoreFromEnv(this)?.retailer;
      return retailer && String(retailer.serverId);
    },
  }),
});
