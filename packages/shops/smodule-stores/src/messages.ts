import type {Invoker, MessageOf, MissingTarget, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Store} from './records';
import type {StoreDTO, StoreIdsAnswer, StoresAnswer} from './server';

/** Sent when the stores for an address have loaded or failed. */
export type StoresResult = Result<readonly StoreDTO[]>;
export type StoreIdsResult = Result<readonly number[]>;

/** A store has appeared, disappeared or changed its terms. */
export type StoreChange = {
  readonly type: 'STORE_CHANGED';
  readonly data: {readonly storeId: number; readonly store: StoreDTO | undefined};
};

export type StoreSubscriber = Invoker<StoreChange> & {readonly storeId: number; readonly address: Point};

/** `instanceId` and `resultMsg` are only needed for a notification. */
export type StoresRequest = {
  readonly address: Point;
  readonly instanceId?: string;
  readonly resultMsg?: Invoker<StoresResult>['resultMsg'];
};

export type ShopRendered = {
  readonly shop: Store;
  readonly source: string;
  readonly shelf?:
    | {
        readonly shelfCategory: string;
        readonly title?: string | undefined;
        readonly position?: number | undefined;
      }
    | undefined;
  readonly position: number;
};

type WithAddress = {readonly address: Point};

export const msgs = m.messages({
  SYNC_STORES: m.payload<StoresRequest>(),
  REFETCH_STORES_IF_REQUIRED: m.payload<StoresRequest>(),
  FINISH_LOADING: m.payload<HttpAnswer<StoresAnswer, WithAddress>>(),
  SUBSCRIBE_TO_STORE_DATA_CHANGES: m.payload<StoreSubscriber>(),
  UNSUBSCRIBE_FROM_STORE_DATA: m.payload<WithAddress & {readonly moduleId: string}>(),
  TRACK_SHOP_RENDERED: m.payload<ShopRendered>(),
  REMOVE_SUBSCRIBER: m.payload<MissingTarget>(),

  LOAD_STORE_IDS: m.payload<WithAddress>(),
  REFETCH_STORE_IDS_IF_REQUIRED: m.payload<WithAddress>(),
  FINISH_LOADING_STORE_IDS: m.payload<HttpAnswer<StoreIdsAnswer, WithAddress>>(),
  SUBSCRIBE_TO_STORE_IDS: m.payload<WithAddress & {readonly subscriberInfo: Invoker<StoreIdsResult>}>(),
  UNSUBSCRIBE_FROM_STORE_IDS: m.payload<WithAddress & {readonly instanceId: string}>(),
});
export type Msg = MessageOf<typeof msgs>;
