import {envWith} from '@lmco/core-runtime';
import {getChosenStoreFromEnv} from '@lmco/smodule-chosen-store';
import type {Flags} from './ids';
import {badges} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = badges.define({
  init,
  update,
  onDispose,
  provideEnv: envWith<
    {readonly tenant: string; readonly storeId: number | undefined; readonly retailerId: string | undefined},
    Flags
  >({
    tenant: 'lumeco',
    get storeId() {
      return getChosenStoreFromEnv(this)?.serverId;
    },
    get retailerId() {
      const retailer = getChosenStoreFromEnv(this)?.retailer;
      return retailer && String(retailer.serverId);
    },
  }),
});
