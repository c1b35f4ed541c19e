import type {MessageOf} from '@lmco/core-runtime';
import {m, singleModule} from '@lmco/core-runtime';
import type {StoreDTO} from '@lmco/smodule-stores';

const msgs = m.messages({updatePickUpStores: m.payload<readonly Pick<StoreDTO, 'id'>[]>()});

// Awaits its feature: smodule-ads-brand-zone-stores itself. Until it runs nobody asks which shops have ads.
const brandZoneStores = singleModule<
  MessageOf<typeof msgs>,
  {readonly storesWithBrandZone: readonly number[]}
>('ads-brand-zone-stores', 'smodule');
export const instanceModuleId = brandZoneStores.id;

export const publicBrandZoneStoresApi = {
  /** Whoever lists pickup stores says which the customer sees. */
  updatePickUpStores: (stores: readonly Pick<StoreDTO, 'id'>[]) =>
    brandZoneStores.send(msgs.updatePickUpStores(stores)),
};
