import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {StoresWithBrandZone} from './server';
import type {ListKind} from './state';

export type ListedStores = readonly {readonly id: number}[];

export const brandZoneStoresMsgs = m.messages({
  updateDeliveryStores: m.payload<ListedStores>(),
  updatePickUpStores: m.payload<ListedStores>(),
  /** The cart has changed, and its address may have changed too. */
  addressChanged: m.payload('void'),
  storesWithBrandZoneReceived: m.payload<HttpAnswer<StoresWithBrandZone, {readonly type: ListKind}>>(),
});
export type Msg = MessageOf<typeof brandZoneStoresMsgs>;
