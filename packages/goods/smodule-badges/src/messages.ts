import type {MessageOf, RemoveSubscriber, Subscriber} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Loyalty} from '@lmco/smodule-loyalties';
import type {BadgesAnswer} from './server';

/** Products of one store. */
export type MonoRequest = {
  readonly productSku: readonly string[];
  /** By default, the chosen store and its retailer. */
  readonly storeId?: number | string | null | undefined;
  readonly retailerId?: number | string | null | undefined;
};

/** Products of a retailer, from any of its stores. */
export type RetailerSkus = {readonly retailerId: number | string; readonly productSku: readonly string[]};

export const msgs = {
  ...m.messages(
    {
      FETCH_BADGES: m.payload<MonoRequest>(),
      FETCH_BADGES_MULTI: m.payload<readonly RetailerSkus[]>(),
      HANDLE_RESPONSE: m.payload<HttpAnswer<BadgesAnswer, MonoRequest | undefined>>(),
      /** Without data, the loyalty programmes are read again from their module. */
      SYNC_LOYALTIES: m.payload<readonly Pick<Loyalty, 'loyaltyId' | 'status'>[] | undefined>(),
      SYNC_PRIME_INFO: m.payload('void'),
    },
    'fmodule-badges',
  ),
  ...m.messages({
    ADD_SUBSCRIBER: m.payload<Subscriber>(),
    REMOVE_SUBSCRIBER: m.payload<string>(),
    ERROR_NOTIFY_SUBSCRIBER: m.payload<RemoveSubscriber>(),
  }),
};
export type Msg = MessageOf<typeof msgs>;

export const EMsgType = {
  FETCH_BADGES: msgs.FETCH_BADGES.type,
  FETCH_BADGES_MULTI: msgs.FETCH_BADGES_MULTI.type,
  HANDLE_RESPONSE: msgs.HANDLE_RESPONSE.type,
  SYNC_LOYALTIES: msgs.SYNC_LOYALTIES.type,
  SYNC_PRIME_INFO: msgs.SYNC_PRIME_INFO.type,
  ADD_SUBSCRIBER: msgs.ADD_SUBSCRIBER.type,
  REMOVE_SUBSCRIBER: msgs.REMOVE_SUBSCRIBER.type,
  ERROR_NOTIFY_SUBSCRIBER: msgs.ERROR_NOTIFY_SUBSCRIBER.type,
} as const;

export const makeFetchBadgesMsg = msgs.FETCH_BADGES;
export const makeFetchBadgesMultiMsg = msgs.FETCH_BADGES_MULTI;
export const makeLoyaltiesSyncMsg = msgs.SYNC_LOYALTIES;
export const makePrimeInfoSyncMsg = msgs.SYNC_PRIME_INFO;
export const makeAddSubscriberMsg = (moduleId: string, resultMsg: string) =>
  msgs.ADD_SUBSCRIBER({moduleId, resultMsg});
export const makeRemoveSubscriberMsg = msgs.REMOVE_SUBSCRIBER;
