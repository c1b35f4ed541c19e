import type {AnswerType} from '@lmco/core-runtime';
import type {BadgesData} from '@lmco/smodule-products';
import type {Flags} from './ids';
import {badges} from './ids';
import type {MonoRequest, RetailerSkus} from './messages';
import {
  makeAddSubscriberMsg,
  makeFetchBadgesMsg,
  makeFetchBadgesMultiMsg,
  makeRemoveSubscriberMsg,
} from './messages';

/** What subscribers get with every answer. The map keeps what was known before, also when the answer failed. */
export type BadgesNews = {readonly state: BadgesData};

/** Start an instance by `badges.start`, whoever started it ends it. */
export const publicApi = {
  /** For goods of one store; of a page that follows only its new ones need be named. */
  fetchMonoBadges: (instanceId: string, request: MonoRequest) =>
    badges.send(makeFetchBadgesMsg(request), instanceId),
  fetchBadgesMulti: (instanceId: string, skus: readonly RetailerSkus[]) =>
    badges.send(makeFetchBadgesMultiMsg(skus), instanceId),
  subscribe: (subscriberId: string, resultMsg: AnswerType<BadgesNews>, instanceId: string) =>
    badges.send(makeAddSubscriberMsg(subscriberId, resultMsg), instanceId),
  unsubscribe: (subscriberId: string, instanceId: string) =>
    badges.send(makeRemoveSubscriberMsg(subscriberId), instanceId),
};

export type Sold = {readonly retailerId?: number | null | undefined; readonly sku: string};

/** For `fetchBadgesMulti`, where shops are mixed. */
export const groupByRetailer = (products: readonly Sold[]): readonly RetailerSkus[] => {
  const groups = new Map<number, string[]>();
  for (const {retailerId, sku} of products)
    if (retailerId) groups.set(retailerId, [...(groups.get(retailerId) ?? []), sku]);
  return [...groups].map(([retailerId, productSku]) => ({retailerId, productSku}));
};

export const getBadgesModule = badges.find;

/** For code that isn't an update. */
export const spawnBadgesStore = async (flags: Flags) => {
  const [id, store] = await badges.spawn(flags);
  return {id, store};
};
